namespace Korvath;

/// <summary>Explains how one wins a race.</summary>
public abstract partial class RoguelikeTutorial_Races_Part2 : AbstractTutorial;
