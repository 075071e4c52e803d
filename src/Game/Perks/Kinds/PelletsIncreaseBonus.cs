namespace Korvath;

/// <summary>Shotguns fire more pellets, in percent.</summary>
public partial class PelletsIncreaseBonus : AbstractBonus;
