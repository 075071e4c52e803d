namespace Korvath;

/// <summary>Runs pay more, in percent.</summary>
public class CashRewardIncreaseGroupPumping : AbstractGroupPumping;
