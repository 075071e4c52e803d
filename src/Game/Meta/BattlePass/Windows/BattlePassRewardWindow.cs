namespace Korvath;

/// <summary>Shows what a cell of the pass holds, and gives it. Prizes and claim reach the disk together.</summary>
public class BattlePassRewardWindow : AbstractOfferWindow
{
    public static readonly BindableEvent onRewardClaimed = new();

    /// <summary>The pattern of a prize.</summary>
    public Rows<BattlePassRewardViewItem> rewardDonor;

    public Button claimButton;

    private int _level;
    private bool _isPremium;
    private bool _isClaimed;

    /// <summary>The record doesn't say yet that he has had it.</summary>
    public bool IsDue => !(_isPremium ? Saved.BattlePass.IsPremiumRewardClaimed(_level) : Saved.BattlePass.IsFreeRewardClaimed(_level));

    private static SaveData Saved => PlayerDataManager.Data;

    public void Init(BattlePassItemData levelData, bool isPremium)
    {
        (_level, _isPremium) = (levelData.level, isPremium);
        List<RewardItemAsset> rewards = [.. levelData.CellOf(isPremium).rewards.SelectMany(static entry => entry.reward.SplitSurplus())];
        rewardDonor.Show(rewards.Count, (row, place) => row.Init(rewards[place], locked: false));
        claimButton.Clicked.Add(Claim);
    }

    /// <summary>A sword that he has already, and a look for it.</summary>
    public override void ShowSample() => StartRoutine(ShowLoaded());

    protected override void OnStarted()
    {
        StartSound();
        UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_window_opened", new Dictionary<string, object?> { ["window: Reward"] = null });
    }

    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        ShopSamples.GiveWeapon(WeaponItemType.Katana);
        Init(BattlePassManager.Instance!.config.items[^1], isPremium: true);
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        if (IsDue)
            Give();
        base.Close();
        TutorialManager.Instance.OrNone()?.NextStage<BattlePassTutorial>(BattlePassTutorial.Stage.TakePrize);
        onRewardClaimed.Raise();
    }

    private void Give()
    {
        foreach (var row in rewardDonor)
            if (row.currentReward is { } reward)
                Give(reward);
        if (_isPremium)
            Saved.BattlePass.AddPremiumClaimedReward(_level);
        else
            Saved.BattlePass.AddFreeClaimedReward(_level);
        PlayerDataManager.SaveAtOnce();
        UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_reward_get", new Dictionary<string, object?>
        {
            ["type: Premium"] = new Dictionary<string, object?> { [$"bp_level: {Saved.BattlePass.Level}"] = null },
        });
    }

    /// <summary>Gives the reward, or its worth in money if the player has it already.</summary>
    private static void Give(RewardItemAsset reward)
    {
        if (reward.IsRCoin())
            RewardCredit.Give(reward, 1);
        else
            GameplayManager.Instance.OrNone()?.AddMoney(reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, countForAd: 0));
    }
}
