namespace Korvath;

/// <summary>More damage to bosses, in percent.</summary>
public partial class AntiBossBonus : AbstractBonus;
