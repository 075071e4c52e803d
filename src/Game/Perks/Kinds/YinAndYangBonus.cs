namespace Korvath;

/// <summary>More damage, in percent, but no headshots.</summary>
public partial class YinAndYangBonus : AbstractBonus;
