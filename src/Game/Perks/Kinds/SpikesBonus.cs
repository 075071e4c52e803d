namespace Korvath;

/// <summary>Who strikes the player is hurt by a share of his own full health, in percent.</summary>
public partial class SpikesBonus : AbstractBonus;
