namespace Korvath;

/// <summary>Explains level and effects of a weapon that lies on the way.</summary>
public abstract partial class RoguelikeTutorial_Weapon : AbstractTutorial;
