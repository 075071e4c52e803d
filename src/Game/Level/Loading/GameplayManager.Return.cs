namespace Korvath;

// The player's death, and the way home without the gate.
public partial class GameplayManager
{
    private const float DeathWindowDelay = 2;
    private const float HeartbeatTime = 4;
    private const int FirstGun = 1;

    private bool _isReturning;
    private double _fellAt;

    /// <summary>What follows the player's death. His body runs it.</summary>
    public IEnumerator<Wait> GameOver()
    {
        if (LocationLoadManager.Instance.OrNone() is { IsBusy: true } loader)
        {
            yield return Wait.Until(() => !loader.Exists() || !loader.IsBusy);
            if (IsPlayerOnBase())
            {
                Revive(isTeleport: false); // he had left already, with all he earned
                yield break;
            }
        }
        levelResultData.isDead = true;
        _fellAt = Time.RealNow;
        CloseWindows();
        EndShootingPractice();
        if (!IsPlayerOnBase())
            HideIndicatorDoor();
        if (TutorialManager.isStartTutorialBattle)
        {
            _ = BeginAgain();
            yield break;
        }
        mission.OrNone()?.FinishWave(isDead: true);

        var isTutorial = TutorialManager.Instance.OrNone()?.IsFirstMinutesNow == true;
        if (mission.OrNone() is null or RoguelikeMission or BaseMission or DailyMission || !NeedShowResultWindow || isTutorial)
        {
            var line = mission.OrNone() is WaveMission waves ? Localization.Fill(MultiLanguages.FELL_IN_WAVE, waves.CountedWave) : MultiLanguages.GAME_OVER_MESSAGE;
            FallenView.Instance.OrNone()?.Show(line, losesLoot: isTutorial && levelResultData.CollectedAnything());
            _ = ReturnToBase(teleport: false);
            if (TutorialManager.Instance.OrNone()?.IsActiveNow<MainTutorial>() == true)
                WeaponItemsManager.Instance.OrNone()?.Load(FirstGun); // who is still learning needn't count cartridges
            yield break;
        }
        yield return Wait.RealSeconds(DeathWindowDelay);
        GameGUIManager.Instance.OrNone()?.OpenDeadWindow();
        if (DeathWindow.Instance.Exists() && levelResultData.CollectedAnything() && !PlayerDataManager.Data.Tutorial.PortalsTutorialCompleted)
            GivePortal();
    }

    /// <summary>Other tutorials don't keep it from him, whether left for this fight or begun by a secret just now.</summary>
    private static void GivePortal()
    {
        TutorialManager.Instance.OrNone()?.Finish<CarTutorial>(); // it would speak first, and ends on the way home anyway
        TutorialManager.Instance.OrNone()?.StartTutorial<PortalTutorial>();
    }

    /// <summary>The prologue has no checkpoints, so it begins anew. Its tutorial ends first, or it would lead the dead player on.</summary>
    private async Task BeginAgain()
    {
        TutorialManager.Instance.OrNone()?.Cancel<PrologueTutorial>();
        PlayerDataManager.Data.Health = 100;
        PlayerDataManager.Save();
        FallenView.Instance.OrNone()?.Show(MultiLanguages.GAME_OVER_MESSAGE);
        await HearLastHeartbeats();
        if (this.Exists())
            LoadingScene.Instance.OrNone()?.LoadScene(PlayerDataManager.GameScene, needAd: false);
    }

    /// <summary>By teleport he keeps what the level gave; otherwise it is lost.</summary>
    public async Task ReturnToBase(bool teleport)
    {
        if (_isReturning || LocationLoadManager.Instance.OrNone() is { IsBusy: true })
        {
            Log.Warning("The player is on his way already.", this);
            return;
        }
        _isReturning = true;
        try
        {
            await GoHome(teleport);
        }
        finally
        {
            _isReturning = false;
        }
    }

    /// <summary>He can die at the range, too, by his own grenade.</summary>
    private static void EndShootingPractice()
    {
        if (ShootingGalleryTrigger.Instance.OrNone() is { isPlayerInTrigger: true } trigger)
            trigger.ExitTrigger();
    }

    /// <summary>Also the settings: they may have opened in the frame in which he died.</summary>
    private static void CloseWindows()
    {
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        UIManager.GetActiveWindow("SettingsWindow").OrNone()?.Close();
        hud.CloseCarDetailsWindow();
        hud.CloseGameModeWindow();
        hud.CloseLevelMapWindow();
    }

    private async Task GoHome(bool teleport)
    {
        Time.Scale = 1;
        SettleResult(teleport); // before the long way home, on which the program may end
        var weapon = WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone()?.itemData.itemID;
        SendLevelExitAnalytics(win: false);
        await SafeStep.Run(() => teleport ? ShowTeleportation() : HearLastHeartbeats());
        if (!this.Exists())
            return;

        Store.CurrentLevelSerialNumber.Value = 0;
        await SafeStep.Run(() => LoadingBarView.Instance.OrNone()?.ShowTeleportation(alive: teleport, playTeleportSound: true));
        if (!this.Exists())
            return;

        if (teleport)
            SaveResultData();
        else if (mission.OrNone() is not (RoguelikeMission or DailyMission { HasWon: true }))
            ClearLevelResultData();
        if (teleport)
            TakeUpWeapon(weapon);

        UIManager.DropWindows(); // one that opened as he died would lie before him at home
        if (LocationLoadManager.Instance.OrNone() is { } loader)
            await loader.LoadBase(showExitCutscene: false, offsetTime: 2, playTeleportSound: !teleport);
        else
            MoveToSpawnPosition();
        if (!this.Exists())
            return;

        finishedLevel = false; // every load sets it
        Revive(teleport);
        _ = SafeStep.Run(() => LoadingBarView.Instance.OrNone()?.HideTeleportation(teleport ? 0 : 1.5f, teleport ? 2 : 0.2f));
        PlayerDataManager.Save();
    }

    /// <summary>The portal that the player spends and what it rescues reach the disk together.</summary>
    private void SettleResult(bool isRescued)
    {
        if (mission.OrNone() is not WaveMission)
            return;
        if (isRescued)
            KeepResult(levelResultData);
        else
            ForgetResult();
        PlayerDataManager.SaveAtOnce();
    }

    private async Task ShowTeleportation()
    {
        if (_player.Exists() && PlayerCutsceneController.Instance.OrNone() is { } cutscene)
            await cutscene.ShowTeleportation(_player);
    }

    /// <summary>Waits some seconds after the fall. Those in which he looked at what he loses count.</summary>
    private async Task HearLastHeartbeats()
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.DEATH_HEARTBEAT);
        var end = _fellAt + HeartbeatTime;
        await Wait.Until(() => Time.RealNow >= end);
    }

    private static void TakeUpWeapon(int? itemID)
    {
        PlayerCutsceneController.Instance.OrNone()?.StopTeleportationCutscene();
        if (itemID is { } weapon)
            WeaponItemsManager.Instance.OrNone()?.UseItemByItemID(weapon, purchased: true);
    }

    private static void Revive(bool isTeleport)
    {
        if (PlayerHealthController.Instance.OrNone() is { } player)
            player.Revive((int)player.MaxHP, isTeleport);
    }
}
