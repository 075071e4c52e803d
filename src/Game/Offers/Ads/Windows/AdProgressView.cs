namespace Korvath;

/// <summary>A line that grows with each film, and a mark on it for each gift.</summary>
public class AdProgressView : Component
{
    private const float GrowTime = 1;

    public RectTransform progressTransformRoot;
    public Rows<AdProgressItem> progressItemDonor;
    public Image progressLineImage;

    /// <summary>The line has come to a mark.</summary>
    public SoundReference markSound;

    private Routine? _cor;

    public void Init(AdOfferData data)
    {
        var width = progressTransformRoot.Width;
        progressItemDonor.Show(data.rewardsList.Count, (mark, place) =>
        {
            mark.Init(data, data.rewardsList[place]);
            mark.Rect.AnchoredPosition = new Vector2(width * mark.adViewsCount / data.GetMaxViewsCount(), 0);
        });
    }

    /// <summary>As it stands after so many films. Answers what those that are left bring.</summary>
    public (int Pieces, int Money) Show(int viewsCount)
    {
        progressLineImage.FillAmount = ShareOf(viewsCount);
        var (pieces, money) = (0, 0);
        foreach (var mark in progressItemDonor)
        {
            var isReached = viewsCount >= mark.adViewsCount;
            mark.SetReached(isReached);
            if (isReached)
                continue;
            var gift = mark.Foretell(pieces);
            (pieces, money) = (pieces + gift.Pieces, money + gift.Money);
        }
        return (pieces, money);
    }

    /// <summary>By one film, whose gift then flies to its counter.</summary>
    public void Grow(int viewsCount, Transform counter, Action arrived)
    {
        StopRoutine(_cor);
        _cor = StartRoutine(GrowAndGive(viewsCount, counter, arrived));
    }

    private float ShareOf(int views) => (float)views / Math.Max(1, progressItemDonor.Count);

    private IEnumerator<Wait> GrowAndGive(int viewsCount, Transform counter, Action arrived)
    {
        Tween.Value(progressLineImage.GameObject, ShareOf(viewsCount - 1), ShareOf(viewsCount), GrowTime, share => progressLineImage.FillAmount = share).Ease(EasingType.easeInSine);
        yield return Wait.Seconds(GrowTime);
        MainSoundManager.Instance.OrNone()?.PlayOneShotUI(markSound);
        Show(viewsCount);
        foreach (var mark in progressItemDonor)
            if (mark.adViewsCount == viewsCount)
                mark.FlyTo(counter, arrived);
    }
}
