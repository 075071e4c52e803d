namespace Korvath;

/// <summary>Asks whether the player pays for a chest with the coins that he has earned in this level. The game stands still meanwhile.</summary>
public class LootboxOpenWindow : AbstractDialog
{
    private const float PulseTime = 0.1f;
    private const float PulseScale = 1.2f;

    /// <summary>When the window goes, one of the two is raised.</summary>
    public static readonly BindableEvent onLootboxPurchased = new();

    public static readonly BindableEvent onLootboxCanceled = new();

    public Button closeButton;
    public Button buyButton;

    /// <summary>Shows whether there are enough coins.</summary>
    public SelectableImage buyButtonImage = new();
    public Text buyText;
    public Vector4 lackColour = new(1, 0.35f, 0.3f, 1);

    /// <summary>Pulses when there are too few.</summary>
    public GameObject rcoinCountView;
    public Text rcoinText;

    private bool _isPurchased;

    public static LootboxOpenWindow? Instance => SceneInstance<LootboxOpenWindow>.Get();

    private static int unlockPrice => RoguelikeManager.ChestLootData.unlockPriceRcoins;

    private static EventValue<int> Earned => PlayerLocalDataController.Instance.rCoinTemp;

    private static bool IsEnough => Earned.Value >= unlockPrice;

    public override void ShowSample() => Earned.Value = 1234;

    protected override void OnStarted()
    {
        buyButton.Clicked.Add(Buy);
        buyText.Content = AppUtilities.FormatMoneyToString(unlockPrice);
        Earned.AddListenerAndRun(this, ShowCoins);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (_isPurchased ? onLootboxPurchased : onLootboxCanceled).Raise();
    }

    private void ShowCoins(int coins)
    {
        rcoinText.Content = AppUtilities.FormatMoneyToString(coins);
        buyButtonImage.SetSprite(IsEnough);
        buyButton.OnlyTells = !IsEnough;
        if (!IsEnough)
            buyText.Colour = lackColour;
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Buy()
    {
        if (_isPurchased)
            return;
        if (!IsEnough)
        {
            Refuse();
            return;
        }
        if (GameplayManager.Instance.OrNone() is { } game)
            game.levelResultData.battleRCoinEarned -= unlockPrice;
        _isPurchased = true;
        buyButton.Interactable = false;
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.CHEST_OPEN);
        Close();
    }

    private void Refuse()
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.CHEST_REFUSED);
        CounterPulse.Start(rcoinCountView, 1, PulseScale, PulseTime);
    }
}
