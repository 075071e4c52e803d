namespace Korvath;

/// <summary>Teaches the first fight.</summary>
public partial class PrologueTutorial : AbstractTutorial;
