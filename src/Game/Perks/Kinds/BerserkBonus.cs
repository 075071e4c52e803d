namespace Korvath;

/// <summary>More damage, in percent.</summary>
public partial class BerserkBonus : AbstractBonus;
