namespace Korvath;

/// <summary>Shows that the portals of a run lead to different places.</summary>
public abstract partial class RoguelikeTutorial_Portals : AbstractTutorial;
