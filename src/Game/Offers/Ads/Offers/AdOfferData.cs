namespace Korvath;

/// <summary>What an offer gives for which film.</summary>
public class AdOfferData : AbstractOfferData
{
    public List<RewardItem> rewardsList = [];

    /// <summary>Levels, by rising number. Each gift has a variant for each of them: the player gets that of the last level in which he has won a wave.</summary>
    public List<int> locationDependences = [];

    /// <summary>Its picture, or that of its first gift.</summary>
    public string Picture => offerIconSpriteName.Length > 0 ? offerIconSpriteName : rewardsList.Count > 0 ? GetActualRewardAsset(rewardsList[0])?.iconSpriteName ?? "" : "";

    public int GetMaxViewsCount() => rewardsList.Select(static reward => reward.adViewsCount).DefaultIfEmpty().Max();

    public int GetItemsTotalCount() => rewardsList.Sum(reward => GetActualRewardAsset(reward)?.GetCount() ?? 0);

    /// <summary>The gift after so many films.</summary>
    public OfferItemAsset? GetReward(int views) => rewardsList.Find(reward => reward.adViewsCount == views) is { } reward ? GetActualRewardAsset(reward) : null;

    public OfferItemAsset? GetActualRewardAsset(RewardItem reward)
    {
        var place = locationDependences.FindLastIndex(static level => PlayerDataManager.Data.Locations.GetStoryWavesOnLevel(LocationGroupType.Classic, level) > 1);
        return reward.rewardAssetList.ElementAtOrDefault(Math.Max(0, place));
    }

    public class RewardItem
    {
        public int adViewsCount;
        public List<OfferItemAsset> rewardAssetList = [];
    }
}
