namespace Korvath;

/// <summary>Sells the next level of the pass. It is there while the store sells and there is a next one, but not before the player has taken his first prize.</summary>
public class BattlePassLevelButton : Component
{
    /// <summary>Shown and hidden as a whole.</summary>
    public GameObject root;

    public Button button;
    public Text priceText;

    private Pace _updates;

    private static IAPManager? Seller => IAPManager.Instance.OrNone();

    private static bool IsOffered =>
        BattlePassManager.Instance.OrNone()?.IsMaxLevel() == false && TutorialManager.Instance.OrNone()?.IsActiveNow<BattlePassTutorial>() != true;

    protected override void OnStarted() => button.Clicked.Add(static () => Seller?.Buy(IAPConstantType.BattlePass_Level));

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(0.5f))
            return;
        var price = IsOffered ? Seller?.GetProductPrice(IAPConstantType.BattlePass_Level) ?? "" : "";
        root.SetActive(price.Length > 0);
        if (priceText.Content != price)
            priceText.Content = price;
    }
}
