namespace Korvath;

/// <summary>Faster blows, in percent.</summary>
public partial class MeleeAttackSpeedIncreaseBonus : AbstractBonus;
