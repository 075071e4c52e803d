namespace Korvath;

/// <summary>Shows what the big sale discounts.</summary>
public partial class BigSaleWindow : AbstractOfferWindow
{
    /// <summary>The jingle repeats as long as the window is open, as the remote configuration wants it.</summary>
    public static bool alwaysPlayJingleLoop;
}
