namespace Korvath;

/// <summary>Offers the next level of the pass with its prizes, once the player has taken his first one.</summary>
public class BattlePassOfferWindow : AbstractOfferWindow
{
    /// <summary>From where the window was opened, for the reports.</summary>
    public static string sourceName = "";

    public Text levelText;
    public BattlePassResultViewItem freeRewardView;
    public BattlePassResultViewItem premiumRewardView;
    public BattlePassLevelButton buyLevelButton;
    public Button closeButton;

    protected override void OnStarted()
    {
        BattlePassManager.OnPurchaseLevel.Add(GiveWay);
        StartSound();
        StartRoutine(Show());
        UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_window_opened", new Dictionary<string, object?>
        {
            ["window: Offer"] = new Dictionary<string, object?> { [$"source: {sourceName}"] = null },
        });
    }

    protected override void OnDestroyed()
    {
        BattlePassManager.OnPurchaseLevel.Remove(GiveWay);
        base.OnDestroyed();
    }

    /// <summary>Who has bought the level finds its prizes behind the thanks.</summary>
    private void GiveWay()
    {
        Close();
        BattlePassManager.LeadToPrizes();
    }

    private IEnumerator<Wait> Show()
    {
        if (!SkinManager.IsLoaded)
            yield return Wait.Until(static () => SkinManager.IsLoaded);
        if (BattlePassManager.Instance.OrNone()?.GetLevelData(PlayerDataManager.Data.BattlePass.Level + 1) is not { } next)
            yield break;
        levelText.Content = $"{Localization.Capitals(MultiLanguages.LEVEL)} {next.level}";
        premiumRewardView.Init(next, isPremium: true);
        freeRewardView.GameObject.SetActive(next.free.HasPreview);
        freeRewardView.Init(next, isPremium: false);
    }
}
