namespace Korvath;

/// <summary>Explains how one wins a tournament.</summary>
public abstract partial class RoguelikeTutorial_Tournaments_Part2 : AbstractTutorial;
