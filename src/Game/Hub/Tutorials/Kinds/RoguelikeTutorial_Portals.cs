namespace Korvath;

/// <summary>Shows that the portals of a run lead to different places.</summary>
public partial class RoguelikeTutorial_Portals : AbstractTutorial;
