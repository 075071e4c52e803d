namespace Korvath;

/// <summary>Killed units leave things more often.</summary>
public class DropRateLootIncreasedGroupPumping : AbstractGroupPumping;
