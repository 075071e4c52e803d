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

    [SpriteKey] public string moneySprite = "icon_money";

    private OfferItemAsset? _gift;

    public void Init(AdOfferData data, AdOfferData.RewardItem reward)
    {
        adViewsCount = reward.adViewsCount;
        _gift = data.GetActualRewardAsset(reward);
        if (_gift is not null)
            Show(_gift.iconSpriteName, _gift.GetCount());
    }

    public void SetReached(bool isReached) => reachedObject.SetActive(isReached);

    /// <summary>What is still ahead may turn into money: he can't carry any number of grenades. Answers how many pieces or how much money come.</summary>
    /// <param name="before">So many pieces come first.</param>
    public (int Pieces, int Money) Foretell(int before)
    {
        var (count, money) = (_gift?.GetCount() ?? 0, _gift?.GetRefund(before) ?? 0);
        if (money > 0)
            Show(moneySprite, money);
        else
            Show(_gift?.iconSpriteName ?? "", count);
        return money > 0 ? (0, money) : (count, 0);
    }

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

    private void Show(string picture, int count)
    {
        label.Content = $"+{AppUtilities.FormatMoneyToString(count)}";
        iconImage.SpriteName = flyingImage.SpriteName = picture;
    }

    private void Arrive(Action arrived)
    {
        flyingGroup.Alpha = 0;
        MainSoundManager.Instance.OrNone()?.PlayOneShotUI(takenSound);
        arrived();
    }
}
