namespace Korvath;

/// <summary>Better things in what the player breaks.</summary>
public class QualityLootIncreasedGroupPumping : AbstractGroupPumping;
