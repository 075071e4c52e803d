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
        ShowHub();
        _musicManager?.PlayLocationMusic(LocationGroupType.Base, currentLevelSerialNumber, LocationMusicType.AmbientTheme);
        WeaponItemsManager.Instance.OrNone()?.ResetWeaponMode();
        if (PlayerHealthController.Instance.OrNone() is { isDead: false } player)
            player.HealPlayer((int)player.MaxHP, force: false, revive: true, playSound: false);
        StartRoutine(ClearPool());
        return Task.CompletedTask;
    }

    public override void FinishMission()
    {
        BasePrefabObject.Instance.OrNone()?.SetActive(false);
        base.FinishMission();
    }

    private static void ShowHub()
    {
        if (_guiManager is { } hud)
        {
            hud.ShowOfferButtons();
            hud.battleParamsView.OrNone()?.Hide();
            hud.ShowPortals();
            CountEntry();
            hud.ShowWindows();
            if (PlayerHealthController.Instance.OrNone()?.isDead != true)
            {
                hud.ShowInventory();
                hud.ShowMoney();
            }
            hud.HideReturnToBaseNotification();
        }
        _gameplayManager?.OnPlayerBaseEntered.Raise();
    }

    private static void CountEntry()
    {
        var store = PlayerLocalDataController.Instance;
        store.SetBaseEnterCount(store.GetBaseEnterCount() + 1);
    }

    private static IEnumerator<Wait> ClearPool()
    {
        yield return Wait.Seconds(ClearPoolDelay);
        PoolManager.DestroyAllByMoveBase();
    }
}
