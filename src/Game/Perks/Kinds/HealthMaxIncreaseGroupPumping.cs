namespace Korvath;

/// <summary>More health, in percent.</summary>
public partial class HealthMaxIncreaseGroupPumping : AbstractBonus;
