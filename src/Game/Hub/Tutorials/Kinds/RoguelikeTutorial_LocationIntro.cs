namespace Korvath;

/// <summary>Shows the first place of a run.</summary>
public partial class RoguelikeTutorial_LocationIntro : AbstractTutorial;
