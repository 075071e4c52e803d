namespace Korvath;

/// <summary>Offers a level for a film. It closes before the film begins.</summary>
public class LevelOfferWindow : AbstractOfferWindow
{
    public Text actionLevelNameText;
    public Text saleText;
    public Image levelImage;
    public Button closeButton;
    public UI.UnifiedAdButton adButton;

    private static LevelOffer? Offer => LevelOffer.Instance.OrNone();

    public void Init(LevelOfferData data)
    {
        var level = LocationManager.Instance.OrNone()?.GetLocationContainer(LocationGroupType.Classic, data.levelToUnlock.levelSerialNumber);
        levelImage.SpriteName = data.offerIconSpriteName;
        actionLevelNameText.Content = $"{Localization.Capitals(MultiLanguages.LOCATION)} {Localization.Quoted(Localization.Instance.GetTextByKey(level?.localizationKey) ?? "")}";
        saleText.Content = $"-{data.saleDiscountPercent}%";
        StartSound();
        Report("FreeLocation.Show");
    }

    public override void ShowSample()
    {
        if (Offer is { } offer)
            Init(offer.offerData);
    }

    protected override void OnStarted()
    {
        adButton.SetAdButtonText(Localization.Capitals(MultiLanguages.FREE_AD));
        adButton.AddClickListener(Watch);
    }

    public override void Close()
    {
        if (Offer is { } offer)
            offer.CloseWindow();
        else
            base.Close();
    }

    private static void Watch()
    {
        if (Offer is not { } offer || UniversalAdManager.Instance.OrNone() is not { } ads)
            return;
        offer.CloseWindow();
        ads.rewardedVideo.Show(() =>
        {
            Report("FreeLocation.Success");
            offer.OpenLevel();
        }, static () => Report("Advertisement.Rewarded.Fail"), static () => Report("Advertisement.Rewarded.Close"), static () => Report("Advertisement.Rewarded.Click"));
    }

    private static void Report(string what) => UniversalEventManager.Instance.OrNone()?.AddEvent($"AdsOffer: {what}");
}
