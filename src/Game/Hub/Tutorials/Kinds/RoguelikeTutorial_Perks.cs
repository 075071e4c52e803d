namespace Korvath;

/// <summary>Explains the perks that last beyond a run.</summary>
public partial class RoguelikeTutorial_Perks : AbstractTutorial;
