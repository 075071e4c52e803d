namespace Korvath;

public enum AdvertisementType
{
    RewardedVideo = 0,

    /// <summary>A picture between two scenes.</summary>
    Interstitial = 1,
}
