namespace Korvath;

/// <summary>The player's gears, in the hub.</summary>
public partial class BaseDetailsCountView : CanvasGroupView;
