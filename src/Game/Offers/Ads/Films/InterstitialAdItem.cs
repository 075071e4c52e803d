namespace Korvath;

/// <summary>A picture between two scenes. The game shows none.</summary>
public class InterstitialAdItem : AbstractAdItem;
