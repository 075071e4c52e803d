namespace Korvath;

/// <summary>More armour, in percent.</summary>
public partial class ArmorMaxIncreaseGroupPumping : AbstractBonus;
