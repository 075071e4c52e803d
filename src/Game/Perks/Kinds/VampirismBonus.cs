namespace Korvath;

/// <summary>Each kill heals the player by a share of his full health, in percent.</summary>
public partial class VampirismBonus : AbstractBonus;
