namespace Korvath;

/// <summary>More points from each piece of armour that is found.</summary>
public class ArmorEfficiencyGroupPumping : AbstractGroupPumping;
