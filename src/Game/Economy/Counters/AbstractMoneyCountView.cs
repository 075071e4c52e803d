namespace Korvath;

/// <summary>A balance. Its number rolls to every new value, from the one that its class showed last.</summary>
public abstract class AbstractMoneyCountView : AbstractCountView
{
    public Text moneyCountText;
    public bool hasButton;

    /// <summary>Leads to the bank.</summary>
    [Optional] public Button moneyShopButton;

    [Optional] public TutorialObjectDisabler tutorialObjectDisabler;

    /// <summary>While a window with one of these tags is open there is no way to the bank.</summary>
    protected readonly List<string> _windowTags = [];

    /// <summary>What the counters of this class show, kept from scene to scene.</summary>
    protected abstract int CurrentMoneyCount { get; set; }

    public virtual void SetMoneyText(int money) => moneyCountText.Content = AppUtilities.FormatMoneyToString(money);

    /// <summary>The button to the bank comes and goes.</summary>
    public void UpdateView()
    {
        if (hasButton && moneyShopButton.Exists())
            moneyShopButton.GameObject.SetActive(ShopAccess.IsOpen(tutorialObjectDisabler)
                && !AbstractDialog.all.Exists(window => _windowTags.Contains(window.windowTag)));
    }

    protected override void OnStarted()
    {
        if (moneyShopButton.Exists())
        {
            moneyShopButton.GameObject.SetActive(hasButton);
            if (hasButton)
                moneyShopButton.Clicked.Add(OpenBank);
        }
        UpdateView();
        AbstractDialog.OnWindowsCountChanged.Add(UpdateView);
    }

    /// <summary>It listens while it is hidden, too: windows open and close meanwhile.</summary>
    protected override void OnDestroyed()
    {
        AbstractDialog.OnWindowsCountChanged.Remove(UpdateView);
        base.OnDestroyed();
    }

    /// <summary>A value that comes while the number rolls is reached from where it stands.</summary>
    protected virtual Tween? RollTo(int money, float seconds)
    {
        Tween.CancelAll(GameObject);
        var from = CurrentMoneyCount;
        SetMoneyText(from);
        if (money == from)
            return null;
        return Tween.Value(GameObject, 0, 1, seconds, Step).Ease(EasingType.easeOutSine);

        void Step(float share)
        {
            if ((int)double.Lerp(from, money, share) is var step && step != CurrentMoneyCount)
                ShowStep(step);
        }
    }

    protected virtual void ShowStep(int money)
    {
        CurrentMoneyCount = money;
        SetMoneyText(money);
    }

    private static void OpenBank() => BankTrigger.Instance.OrNone()?.OpenWindow();
}
