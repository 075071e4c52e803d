namespace Korvath;

/// <summary>The peaceful time between the levels, in the hub.</summary>
public partial class BaseMission : AbstractMission
{
    private const float ClearPoolDelay = 2;

    public override bool IsHaltedByHints => false;

    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _spawnManager?.ClearGlobalPool();
        BasePrefabObject.Instance.OrNone()?.SetActive(true);
        _guiManager?.ShowPortals();
    }

    public override Task OnEnterMission()
    {
        Welcome();
        LeadToFirstLevel();
        _musicManager?.PlayLocationMusic(LocationGroupType.Base, currentLevelSerialNumber, LocationMusicType.AmbientTheme);
        WeaponItemsManager.Instance.OrNone()?.ResetWeaponMode();
        if (PlayerHealthController.Instance.OrNone() is { isDead: false } player)
            player.HealPlayer((int)player.MaxHP, force: false, revive: true, playSound: false);
        StartRoutine(ClearPool());
        return Task.CompletedTask;
    }

    public override void FinishMission()
    {
        EndGuide();
        BasePrefabObject.Instance.OrNone()?.SetActive(false);
        base.FinishMission();
    }

    /// <summary>The first tutorials go on before the hub shows anything else.</summary>
    private static void Welcome()
    {
        if (TutorialManager.isPrologueTutorialCompleted && !TutorialManager.isMainTutorialCompleted)
        {
            _tutorialManager?.StartTutorial<MainTutorial>();
            _guiManager?.HideOfferButtons();
            _guiManager?.battleParamsView.OrNone()?.Hide();
        }
        else if (_tutorialManager?.IsActiveNow<MainTutorialPart2>() == true)
            EndFirstLevel(_tutorialManager);
        else
            ShowHub();
    }

    private static void EndFirstLevel(TutorialManager tutorials)
    {
        if (tutorials.GetCurrentStage<MainTutorialPart2>() < MainTutorialPart2.Stage.WayHome)
        {
            tutorials.Cancel<MainTutorialPart2>();
            _guiManager?.ShowOfferButtons();
            TaskDisplayManager.Instance.OrNone()?.UpdateViewFull(); // the wave had put them away
        }
        else if (tutorials.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.WayHome))
            _guiManager?.HideOfferButtons();
        ShowCounters();
    }

    private static void ShowHub()
    {
        _guiManager?.ShowOfferButtons();
        CountEntry();
        HubWelcome.Instance.OrNone()?.ShowWindows();
        ShowCounters();
        _gameplayManager?.OnPlayerBaseEntered.Raise();
    }

    private static void ShowCounters()
    {
        if (_guiManager is not { } hud)
            return;
        hud.battleParamsView.OrNone()?.Hide();
        hud.ShowPortals();
        if (PlayerHealthController.Instance.OrNone()?.isDead != true)
        {
            hud.ShowInventory();
            hud.ShowMoney();
        }
        HudMessages.HideTutorialTask();
        HudMessages.HideFight();
    }

    private static void CountEntry()
    {
        var store = PlayerLocalDataController.Instance;
        store.SetBaseEnterCount(store.GetBaseEnterCount() + 1);
        if (AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true)
            store.BaseLoadCountOnBigSale.Increase();
    }

    private static IEnumerator<Wait> ClearPool()
    {
        yield return Wait.Seconds(ClearPoolDelay);
        PoolManager.DestroyAllByMoveBase();
    }
}
