namespace Korvath;

/// <summary>A steadier hand: more accuracy, in percent.</summary>
public partial class AccuracyIncreaseBonus : AbstractBonus;
