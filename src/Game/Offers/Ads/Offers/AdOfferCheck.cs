namespace Korvath;

/// <summary>Names offers for films that would never begin, or give nothing for one.</summary>
internal sealed class AdOfferCheck : IContentCheck
{
    /// <summary>The first offer waits for a player who has come so far in the first level.</summary>
    private const int LeastWaves = 6;

    public void Check(ContentStore content)
    {
        foreach (var offer in content.AllAssets<AdOfferData>())
        {
            if (offer.rewardsList.Where(static (reward, place) => reward.adViewsCount != place + 1).Any() || offer.rewardsList.Count == 0)
                content.Report(offer, "rewardsList: there is one for each film, numbered from 1 on");
            if (offer.rewardsList.Exists(reward => reward.rewardAssetList.Count != Math.Max(1, offer.locationDependences.Count)))
                content.Report(offer, "rewardAssetList: there is one for each of the locationDependences, or a single one");
        }
        if (content.Asset<LocationGroupData>("ClassicLevels")?.locationsList.Find(static level => level.serialNumber == 1) is { storyModeLocationData: { } story } && story.zombieWaves.Count < LeastWaves)
            content.Report(story, $"the first level keeps {LeastWaves} waves of its story, or nobody is ever offered a film");
    }
}
