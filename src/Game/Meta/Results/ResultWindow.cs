using System.Globalization;

namespace Korvath;

/// <summary>Closes a level that the player has come home from: what he did, what he earned, and a bonus on it.
/// Until he claims it, the result is kept, and the next start would credit it.</summary>
public class ResultWindow : AbstractResultWindow
{
    /// <summary>All of the window but the dark sheet behind it.</summary>
    public GameObject stage;

    /// <summary>The pattern of the row for a skin or a weapon, which have a name.</summary>
    public AbstractWindowRewardItem rewardSkinItemDonor;

    public Text totalFrags;
    public Text totalWaves;
    public Text totalSecrets;

    /// <summary>What the player did; a run has its own statistics.</summary>
    public GameObject topTextRoot;

    /// <summary>Shows how far the run came and what the player had in it.</summary>
    public Button capabilitiesButton;

    public Button claimButton;

    /// <summary>The kinds of gain in the order in which they are listed.</summary>
    public List<RewardParams> rewardItemParams = [];

    private bool _isClaimed;

    /// <summary>The window pays out a run that is being reset.</summary>
    public bool ResetRoguelikeMission { get; set; }

    /// <summary>The player died in a run: it brings no bonus.</summary>
    public bool IsLostRun => IsRoguelikeResult && _levelResultData.isDead;

    private static GameplayManager? Game => GameplayManager.Instance.OrNone();

    private bool IsRoguelikeResult => ResetRoguelikeMission || WasRun;

    private int CoinPercent => RoguelikeManager.RoguelikeMissionData.GetAdRCoinPercentAdd(_levelResultData.battleWavesPassed);

    private static bool WasRun => typeof(RoguelikeMission).IsAssignableFrom(Game?.previousMission);

    /// <summary>Adds a gain to the result and keeps it.</summary>
    public void AddedRewardItem(RewardType rewardType, int gain)
    {
        switch (rewardType)
        {
            case RewardType.Money: _levelResultData.battleMoneyEarned += gain; break;
            case RewardType.TimeMachinePart: _levelResultData.battleDetailCollected += gain; break;
            case RewardType.WeaponSkin: _levelResultData.battleSkinCollected += gain; break;
            case RewardType.RCoin: _levelResultData.battleRCoinEarned += gain; break;
            case RewardType.Tickets: _levelResultData.battleTicketsCollected += gain; break;
        }
        AddedRewardListToSerialization();
    }

    /// <summary>Keeps the result for the next start, should the program end before it is claimed.</summary>
    public void AddedRewardListToSerialization() => Game?.KeepResult(_levelResultData);

    /// <summary>Reports what happens in the window; runs are told apart.</summary>
    public void LogEvent(string name) =>
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent(WasRun ? "RogueLike_" + name : name);

    public override void ShowSample()
    {
        base.ShowSample();
        Game?.levelResultData.purshasedAbilityWeapon.AddRange([WeaponSamples.Carried, WeaponSamples.Found]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Game is { } game)
            TutorialTopUp.Apply(game.levelResultData);
    }

    protected override void OnStarted()
    {
        claimButton.Clicked.Add(Claim);
        capabilitiesButton.Clicked.Add(OpenStatistics);
        _levelResultData = Game?.levelResultData ?? new LevelResultData();
        AddedRewardListToSerialization();
        StartRoutine(Present(stage, Game?.previousMission == typeof(FreeMission)
            ? SoundKeys.RESULT_WINDOW_FREE_MODE_OPEN
            : SoundKeys.RESULT_WINDOW_STORY_MODE_OPEN));
        UniversalEventManager.Instance.OrNone()?.AddEvent("RewardWindow: Open");
    }

    protected override void UpdateView()
    {
        totalFrags.Content = Fill("KILLED_X_ZOMBIES", _levelResultData.battleZombieKilled.ToString(CultureInfo.InvariantCulture));
        totalWaves.Content = Fill("PASSED_X_WAVES", _levelResultData.battleWavesPassed.ToString(CultureInfo.InvariantCulture));
        topTextRoot.SetActive(!IsRoguelikeResult);
        capabilitiesButton.GameObject.SetActive(IsRoguelikeResult);
        if (!IsRoguelikeResult)
            ShowSecrets();
        GenerateRewardItems();
        if (!ResetRoguelikeMission && !IsLostRun)
            StartRoutine(BonusRewardItem.ApplyAll(rewardItems.OfType<BonusRewardItem>()));
    }

    protected override void SaveResultData()
    {
        Game?.SaveResultData();
        PlayerDataManager.Save();
    }

    private static string Fill(string key, string text) => Localization.Instance.GetTextByKey(key, "{x}", text) ?? text;

    /// <summary>Hidden as long as no level shows its levers: a new player would believe that he had searched badly.</summary>
    private void ShowSecrets()
    {
        var secrets = LevelResultData.levelSecretsList?.GetLevelSecretsState(_levelResultData.lastPlayedLevelSerialNumber);
        totalSecrets.Content = Fill("SECRETS_X", $"{secrets?.opened.Count ?? 0}/{secrets?.total ?? 0}");
        totalSecrets.Transform.Parent!.GameObject.SetActive(TutorialManager.IsSecretsEnabled);
    }

    private void GenerateRewardItems()
    {
        foreach (var weapon in _levelResultData.purshasedAbilityWeapon)
            if (weapon is { Ability.Count: > 0 })
                AddRow<ResultWindowRewardItem>(rewardSkinItemDonor).Init(weapon);
        for (var i = 0; i < rewardItemParams.Count; i++)
        {
            var reward = rewardItemParams[i];
            if (reward.type == RewardType.Weapon)
                foreach (var weapon in _levelResultData.purshasedWeapons)
                    AddRow<ResultWindowRewardItem>(rewardSkinItemDonor).Init(weapon);
            else if (GetRewardValue(reward.type) is > 0 and var amount)
                AddRow(reward, amount, i);
        }
    }

    private void AddRow(RewardParams reward, int amount, int place)
    {
        var row = AddRow<ResultWindowRewardItem>(reward.type == RewardType.WeaponSkin ? rewardSkinItemDonor : null);
        row.Init(reward, amount, GetBonus(reward, amount));
        row.GetComponentBelow<ActivateObjectWithDelay>(withHidden: true)?.SetDelayAndStart(place * GlintPace);
    }

    /// <summary>Money is doubled, up to the level's limit. Coins of a run grow by a share that rises with the places passed.</summary>
    private AdRewardParams GetBonus(RewardParams reward, int amount) => reward.type switch
    {
        RewardType.Money => new() { modifierType = reward.adParams.modifierType, value = Math.Min(amount, _levelResultData.battleMoneyMaxAd) },
        RewardType.RCoin => new() { modifierType = reward.adParams.modifierType, value = Math.Max(1, amount * CoinPercent / 100) },
        _ => reward.adParams,
    };

    private static void OpenStatistics()
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_PAUSE_STATS_BUTTON_CLICK);
        UIManager.SkillsRoguelikeWindow("STATISTICS");
    }

    /// <summary>The window closes, then the result is credited. It lives to the end of the frame, and only the first press counts.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        BonusRewardItem.ApplyRest(rewardItems.OfType<BonusRewardItem>());
        OnBackClick?.Invoke();
        var count = _rewardedVideoShowCount.ToString(CultureInfo.InvariantCulture);
        UniversalEventManager.Instance.OrNone()?.AddEvent("RewardWindow: Claim.Button. Rewarded click: " + count);
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("RewardWindow_Claim", "Ads", count);
        if (IsRoguelikeResult && TournamentManager.HasOpenRace) // the race may go on without him: with the run he has lost his place
            UIManager.RaceRoguelikeWindow();
        SaveResultData();
    }
}
