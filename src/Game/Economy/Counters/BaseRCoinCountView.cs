namespace Korvath;

/// <summary>The player's coins of the roguelike mode.</summary>
public partial class BaseRCoinCountView : CanvasGroupView;
