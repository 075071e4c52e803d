namespace Korvath;

/// <summary>More and better things in chests.</summary>
public class QualityAndCountLootIncreasedGroupPumping : AbstractGroupPumping;
