namespace Korvath;

/// <summary>A place to rest between the fights of a run: nobody comes, and the way on opens at once.</summary>
public partial class RoguelikeBaseMission : RoguelikeMission
{
    private const float OpeningTime = 1;

    /// <summary>Each second gives a resting player this share of his health.</summary>
    private const float HealthPerSecond = 0.04f;

    /// <summary>What the places behind it favour: the counter shows it.</summary>
    public List<WeaponItemData> CurrentLocationWeapons { get; private set; } = [];

    /// <summary>What the player carries, in the order of its quick slots.</summary>
    public List<Weapon> Weapons { get; private set; } = [];

    public override bool IsHaltedByHints => false;

    public override Task OnEnterMission()
    {
        _guiManager?.HidePortals();
        _guiManager?.ShowControls();
        _gameplayManager?.OnPlayerLocationEntered.Raise();
        _guiManager?.battleParamsView.OrNone()?.Hide();
        if (!RoguelikeManager.IsRoguelikeNextMission)
            RoguelikeManager.StartWeapon();
        Arrive();
        PlayAmbient();
        _guiManager?.ShowSkills();
        StartRoutine(IEFinishWave(OpeningTime));
        CurrentLocationWeapons = RoguelikeManager.WeaponRoguelikeSetting.GetPriorityWeapon();
        UpdateWeapons();
        UpdateSharedWallet();
        StartRoutine(Rest());
        if (!TutorialManager.isRoguelikeMinibaseTutorialCompleted)
            _tutorialManager?.StartTutorial<RoguelikeTutorial_MinibaseWeaponShop>();
        _ = UIManager.Prepare("MiniWeaponShopWindow");
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Enter");
        return Task.CompletedTask;
    }

    /// <summary>He may arrive burning: a death here ends the run like any other.</summary>
    public override void FinishWave(bool isDead)
    {
        isWaveActive = false;
        _gameplayManager?.OnWaveFinished.Raise(!isDead);
        isWaveEnded = true;
        if (isDead)
        {
            Lose();
            return;
        }
        _gameplayManager?.OpenDoor();
        _gameplayManager?.OnWaveStateChanged.Raise(false);
        _guiManager?.UpdateRace();
    }

    public void UpdateWeapons() => Weapons = [.. RoguelikeManager.Items.Data.OfType<Weapon>()
        .OrderBy(static weapon => WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(weapon.ID)?.availableShortcut ?? 0)];

    /// <summary>Here he pays with all that he has, also with what this run has brought.</summary>
    public void UpdateSharedWallet()
    {
        var (save, store, result) = (PlayerDataManager.Data, PlayerLocalDataController.Instance, _gameplayManager?.levelResultData ?? new LevelResultData());
        store.SharedPlayerMoneyTemp.Value = save.Money + result.battleMoneyEarned;
        store.SharedPlayerCoinTemp.Value = save.RoguelikeData.RCoin + result.battleRCoinEarned;
    }

    /// <summary>He has heard that he can rest here: whoever stays for half a minute goes on as good as new.</summary>
    private static IEnumerator<Wait> Rest()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!RoguelikeManager.IsRoguelikeNow)
                yield break; // he is on his way home, with the health that he had there
            if (PlayerHealthController.Instance.OrNone() is { isDead: false } player
                && player.HealPlayer((int)MathF.Ceiling(player.MaxHP * HealthPerSecond), force: false, revive: true, playSound: false))
                RoguelikeManager.KeepHealth();
        }
    }

    private IEnumerator<Wait> IEFinishWave(float time)
    {
        yield return Wait.RealSeconds(time);
        FinishWave(isDead: false);
    }
}
