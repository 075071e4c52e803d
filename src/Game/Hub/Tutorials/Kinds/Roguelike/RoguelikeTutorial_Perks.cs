namespace Korvath;

/// <summary>Explains the perks that last beyond a run.</summary>
public abstract partial class RoguelikeTutorial_Perks : AbstractTutorial;
