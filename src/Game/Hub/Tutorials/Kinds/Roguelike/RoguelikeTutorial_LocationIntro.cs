namespace Korvath;

/// <summary>Shows the first place of a run.</summary>
public abstract partial class RoguelikeTutorial_LocationIntro : AbstractTutorial;
