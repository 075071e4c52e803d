namespace Korvath;

/// <summary>Larger magazines, in percent.</summary>
public partial class AmmoMaxInMagIncreaseBonus : AbstractBonus;
