namespace Korvath;

/// <summary>What the player gets for coming, day after day, until it begins anew.</summary>
public class DailyEnterRewardData : DataAsset
{
    public List<DayReward> dayRewards = [];

    /// <summary>Draws a skin that the player doesn't have, best of a weapon that he has, and there one with fewer pieces than he gets. None if he has all.</summary>
    /// <param name="parts">So many he gets.</param>
    /// <param name="exclusive">One of those that come whole, for a weapon that he has. What a pack holds stays there.</param>
    public static Skin? GenerateRewardSkin(int parts, bool exclusive = false)
    {
        var missing = (SkinManager.Instance.OrNone()?.weaponSkins ?? []).SelectMany(static weapon => weapon.skins.Skip(1))
            .Where(skin => !skin.isCollected && (exclusive ? SkinManager.IsPrize(skin) : !skin.exclusive)).ToList();
        var wearable = missing.FindAll(static skin => PlayerDataManager.Data.Items.IsItemPurchased(skin.weaponItemData.itemID));
        var begun = wearable.FindAll(skin => skin.collectedPiecesCount < parts);
        var candidates = begun.Count > 0 ? begun : wearable.Count > 0 || exclusive ? wearable : missing;
        return candidates.Count == 0 ? null : candidates[Chance.Range(0, candidates.Count)];
    }

    /// <summary>The gifts of one day.</summary>
    public class DayReward
    {
        public List<RewardItemAsset> rewards = [];

        /// <summary>Given on top, and shown larger.</summary>
        public List<RewardItemAsset> extraRewards = [];

        /// <summary>The place of the reward that stands for the day.</summary>
        public int main;

        /// <summary>The reward that stands for the day. A ticket gives way to the next one while the player has no use for it.</summary>
        public RewardItemAsset? GetMain()
        {
            var place = main;
            if (IsUselessTicket(place))
                place++;
            if (place >= 0 && place < rewards.Count)
                return rewards[place];
            Log.Once(LogLevel.Warning, $"A day's main reward has the place {place} of {rewards.Count}.");
            return rewards.LastOrDefault();
        }

        /// <summary>The same day with its skins drawn.</summary>
        public DayReward Draw() => new()
        {
            rewards = [.. rewards.OfType<RewardItemAsset>().Select(static reward => reward.Draw())],
            extraRewards = [.. extraRewards.OfType<RewardItemAsset>().Select(static reward => reward.Draw())],
            main = main,
        };

        private bool IsUselessTicket(int place) => rewards.ElementAtOrDefault(place)?.IsTicket() == true
            && !(RoguelikeManager.IsUnlockedDropTickets && TutorialManager.IsRoguelikeTutorialCompleted);
    }
}
