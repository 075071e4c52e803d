namespace Korvath;

/// <summary>More armour, in points.</summary>
public partial class ArmorMaxIncreaseBonus : AbstractBonus;
