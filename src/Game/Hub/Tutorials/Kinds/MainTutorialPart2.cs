namespace Korvath;

/// <summary>Leads the player through his second level, and has him board up a door.</summary>
public abstract partial class MainTutorialPart2 : AbstractTutorial;
