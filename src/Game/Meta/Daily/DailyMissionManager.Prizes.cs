namespace Korvath;

// What a won level brings: his at the moment of the win, and shown at home.
public partial class DailyMissionManager
{
    /// <summary>What the last win has brought: nothing to who had won that level before.</summary>
    [RunTime] public List<RewardItemAsset> prizes = [];

    /// <summary>The experience for the wave that was just won, which is already counted.</summary>
    public int GetCurrentBattlePassExperience() =>
        dailyMissionsList.basicrewards.battlePassSettings.For(Store.Get_BattlePass_DailyPassCount(currentDailyMission.index));

    /// <summary>Save it in the same frame: prizes and the note that the level is passed reach the disk together, so that they come once.</summary>
    public void GivePrizes(LevelResultData result)
    {
        prizes = GetRewards().ConvertAll(static reward => reward.Draw().OrItsWorth()).FindAll(static reward => !reward.HasCount() || reward.count > 0);
        result.battleMoneyEarned = result.battleDetailCollected = 0;
        foreach (var prize in prizes)
            Give(prize, result);
        SetDailyMissionPassed(currentDailyMission.index, true);
    }

    /// <summary>The prize of its number, then those that were drawn.</summary>
    private List<RewardItemAsset> GetRewards()
    {
        var number = Math.Max(1, Number + Number % 2 + currentDailyMission.index);
        return dailyMissionsList.basicrewards.GetReward(number) is { } basic ? [basic, .. currentDailyMission.rewards] : [.. currentDailyMission.rewards];
    }

    /// <summary>What the HUD counts waits in the result, the rest is given at once. Gears may come twice: where no skin is left, they replace it.</summary>
    private static void Give(RewardItemAsset prize, LevelResultData result)
    {
        switch (prize.type)
        {
            case RewardItemType.Currency: result.battleMoneyEarned += prize.count; break;
            case RewardItemType.Detail: result.battleDetailCollected += prize.count; break;
            case RewardItemType.RCoin: result.battleRCoinEarned += prize.count; break;
            default: prize.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, countForAd: 0); break;
        }
    }
}
