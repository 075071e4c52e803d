namespace Korvath;

/// <summary>What would be shown and not given, or given twice.</summary>
internal sealed class RewardCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        var rewards = content.AllAssets<RewardItemAsset>();
        foreach (var twin in rewards.GroupBy(static reward => reward.name).Where(static twins => twins.Count() > 1).SelectMany(static twins => twins))
            content.Report(twin, $"another reward is called '{twin.name}' too, and saves know them by their names");
        foreach (var reward in rewards)
        {
            if (reward.IsWeaponSkin() && reward.weaponType == WeaponItemType.All && reward.replacement is null)
                content.Report(reward, "a skin that is drawn needs a replacement for who has all");
            if (reward.IsLuckyWheelSecretItem() && reward.secretSetRewards.Count == 0)
                content.Report(reward, "secretSetRewards: the prize stands for nothing");
        }
        foreach (var table in content.AllAssets<DailyEnterRewardData>())
            foreach (var fault in table.dayRewards.SelectMany(FaultsOf))
                content.Report(table, fault);
    }

    private static IEnumerable<string> FaultsOf(DailyEnterRewardData.DayReward day, int place)
    {
        var title = $"day {place + 1}";
        if (day.main < 0 || day.main >= day.rewards.Count)
            yield return $"{title}: main is the place of one of its rewards";
        else if (day.main == day.rewards.Count - 1 && day.rewards[day.main].IsTicket())
            yield return $"{title}: the ticket needs another reward behind it, which stands for the day while tickets are closed";
        foreach (var reward in day.rewards.Concat(day.extraRewards).SelectMany(static reward => (RewardItemAsset?[])[reward, reward.replacement]).OfType<RewardItemAsset>())
        {
            if (!RewardCredit.Knows(reward.type))
                yield return $"{title}: the reward window would show '{reward}' and not give it";
            if (reward.IsAmmo())
                yield return $"{title}: ammunition is endless in the hub, so '{reward}' gives nothing";
        }
    }
}
