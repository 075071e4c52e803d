namespace Korvath;

// What the one button does.
public abstract partial class AbstractDetailsWindow
{
    private const float GearsFly = 1;

    protected abstract void ReportPurchase(int id);

    /// <summary>For the tutorials that wait for it.</summary>
    protected abstract void OnBought();

    protected abstract void OnInstalled();

    private static void PlaySound(string key) => MainSoundManager.Instance.OrNone()?.PlayUISound(key);

    private static string GearFlySound(int gears) => gears switch
    {
        < 1 => "",
        1 => SoundKeys.CAR_UPGRADE_GEARS_FLY_1,
        <= 13 => SoundKeys.CAR_UPGRADE_GEARS_FLY_1_13,
        <= 26 => SoundKeys.CAR_UPGRADE_GEARS_FLY_13_26,
        _ => SoundKeys.CAR_UPGRADE_GEARS_FLY_26_40,
    };

    private void Buy()
    {
        if (AbstractCutsceneController.isCutsceneNow || Build is not { nextDetail: { canBuy: true } detail } build)
            return;
        PlayerDataManager.Data.Details -= detail.data.detailsCount;
        build.UnlockNextPart();
        ReportPurchase(detail.data.detailId);
        ShowPurchase(detail);
        UpdateView(GearsFly);
        PlayerDataManager.Save();
        OnBought();
    }

    private void ShowPurchase(AbstractBuildManager.DetailItem detail)
    {
        buyButton.SetButtonState(false);
        var place = details.FindIndex(card => card.SourceDetail == detail);
        if (place < 0)
        {
            Log.Error("detail view for bought detail is not found", this);
            return;
        }
        if (detail.data.detailId <= 1) // the first lessons point at what comes next
        {
            buyButton.GameObject.SetActive(false);
            installButton.GameObject.SetActive(true);
            installButton.SetButtonState(false);
        }
        var price = detail.data.detailsCount;
        PlaySound(GearFlySound(price));
        PlaySound(SoundKeys.CAR_UPGRADE_PROGRESSBAR_FILL);
        if (GameGUIManager.Instance.OrNone()?.detailsView.OrNone() is { } gears)
        {
            if (gears.detailFlowSpawnPoint.Exists())
                detailFlowAnimation.Animate(gears.detailFlowSpawnPoint, details[place].flowAnimationTraget, price);
            gears.baseDetailsCountView.OrNone()?.SpendCount(price);
        }
        MoveBar(detail.data.detailId == 0 ? 100 : (place + 1) * PartShare);
    }

    private void Install()
    {
        if (AbstractCutsceneController.isCutsceneNow || !Build.Exists())
            return;
        BeforeInstalling(Build);
        Build.ShowPart();
        UpdateView();
        PlayerDataManager.Save();
        OnInstalled();
    }

    protected virtual void BeforeInstalling(AbstractBuildManager build) { }
}
