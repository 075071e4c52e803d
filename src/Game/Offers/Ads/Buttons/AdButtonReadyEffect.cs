namespace Korvath;

/// <summary>Lights up a button as soon as there is a film for it.</summary>
public class AdButtonReadyEffect : Component
{
    public GameObject fxLayer;

    protected override void OnUpdate()
    {
        var isReady = UniversalAdManager.IsReady(AdvertisementType.RewardedVideo);
        if (fxLayer.ActiveSelf != isReady)
            fxLayer.SetActive(isReady);
    }
}
