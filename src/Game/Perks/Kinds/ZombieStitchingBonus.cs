namespace Korvath;

/// <summary>Bullets go through so many more bodies.</summary>
public partial class ZombieStitchingBonus : AbstractBonus;
