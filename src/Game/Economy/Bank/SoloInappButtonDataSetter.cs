namespace Korvath;

/// <summary>Offers, beside a price, the pack of money that covers what the player lacks. No pack is sold yet.</summary>
public partial class SoloInappButtonDataSetter : Component
{
    /// <summary>Below 1 nothing is missing.</summary>
    public void SetMoneyDeficit(int deficit) { }
}
