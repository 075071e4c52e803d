namespace Korvath;

/// <summary>A larger reserve, in percent.</summary>
public partial class AmmoMaxInPackIncreaseBonus : AbstractBonus;
