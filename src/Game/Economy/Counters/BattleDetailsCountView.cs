namespace Korvath;

/// <summary>The gears found in this level.</summary>
public partial class BattleDetailsCountView : CanvasGroupView;
