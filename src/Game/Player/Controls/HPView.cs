namespace Korvath;

/// <summary>A bar of health or armour with its number.</summary>
public partial class HPView : CanvasGroupView;
