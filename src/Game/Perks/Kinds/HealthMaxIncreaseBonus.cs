namespace Korvath;

/// <summary>More health, in points.</summary>
public partial class HealthMaxIncreaseBonus : AbstractBonus;
