namespace Korvath;

/// <summary>More damage with the weapon in hand, in percent.</summary>
public class DamageIncreaseGroupPumping : AbstractGroupPumping;
