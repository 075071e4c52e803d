namespace Korvath;

/// <summary>More damage from trained skills, in percent.</summary>
public partial class DamageIncreaseGroupPumping : AbstractBonus;
