namespace Korvath;

/// <summary>The mark of a gift on the line of films.</summary>
public class AdProgressItem : Component
{
    private const float FlightTime = 0.7f;

    public int adViewsCount;

    public Image iconImage;
    public Text label;

    /// <summary>Says that he has got it.</summary>
    public GameObject reachedObject;

    /// <summary>A second picture of the gift, which flies away.</summary>
    public Image flyingImage;
    public AlphaGroup flyingGroup;

    public SoundReference takenSound;

    public void Init(AdOfferData data, AdOfferData.RewardItem reward)
    {
        adViewsCount = reward.adViewsCount;
        if (data.GetActualRewardAsset(reward) is not { } gift)
            return;
        label.Content = $"+{AppUtilities.FormatMoneyToString(gift.GetCount())}";
        iconImage.SpriteName = flyingImage.SpriteName = gift.iconSpriteName;
    }

    public void SetReached(bool isReached) => reachedObject.SetActive(isReached);

    /// <summary>The gift is his already; now his counter shows it.</summary>
    public void FlyTo(Transform counter, Action arrived)
    {
        var (from, to) = (iconImage.Transform.Position, counter.Position);
        flyingGroup.Alpha = 1;
        Tween.Value(GameObject, 0, 1, FlightTime, way =>
        {
            flyingImage.Transform.Position = Vector3.Lerp(from, to, way) + new Vector3(0, 90 * MathF.Sin(way * MathF.PI), 0);
            flyingImage.Transform.LocalScale = new Vector3(1.3f - 0.7f * way);
        }).Ease(EasingType.easeInOutSine).OnEnd(() => Arrive(arrived));
    }

    private void Arrive(Action arrived)
    {
        flyingGroup.Alpha = 0;
        MainSoundManager.Instance.OrNone()?.PlayOneShotUI(takenSound);
        arrived();
    }
}
