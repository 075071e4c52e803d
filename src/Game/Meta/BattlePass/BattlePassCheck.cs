namespace Korvath;

/// <summary>Ladders on which the player would miss a level, or a reward.</summary>
internal sealed class BattlePassCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var ladder in content.AllAssets<BattlePassConfigData>())
            for (var i = 0; i < ladder.items.Count; i++)
                if (ladder.items[i].level != i)
                    content.Report(ladder, $"items: '{ladder.items[i]}' is level {ladder.items[i].level} and stands where {i} belongs");
        foreach (var level in content.AllAssets<BattlePassItemData>())
        {
            if (level.experienceCapacity <= 0)
                content.Report(level, "experienceCapacity: nothing leads to the next level");
            foreach (var entry in level.free.rewards.Concat(level.premium.rewards))
                if (entry.reward is { } reward && (reward.IsEmpty || reward.IsAmmo() || reward.IsConsumableSet() || reward.IsLuckyWheelSecretItem()))
                    content.Report(level, $"'{reward}' would be shown and not given");
        }
    }
}
