namespace Korvath;

/// <summary>Teaches the first fight.</summary>
public abstract partial class PrologueTutorial : AbstractTutorial;
