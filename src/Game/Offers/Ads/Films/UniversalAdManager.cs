namespace Korvath;

/// <summary>Starts the advertisements once the player has answered the question about his data, and has their two kinds.</summary>
public class UniversalAdManager : Component
{
    /// <summary>What is written on things that cost no money.</summary>
    public const string AdButtonLocalizationKey = "FREE_OFFER";

    [OnSameElement] public InterstitialAdItem interstitial;
    [OnSameElement] public RewardedVideoAdItem rewardedVideo;

    public static UniversalAdManager? Instance => SceneInstance<UniversalAdManager>.Get();

    /// <summary>The service was asked to start; one that failed isn't asked again before the next start of the program.</summary>
    public bool isInitialized { get; private set; }

    public bool isRewardedVideoReady => rewardedVideo.IsReady();

    public bool isInterstitialReady => interstitial.IsReady();

    public static bool IsReady(AdvertisementType type) =>
        Instance is { } ads && (type == AdvertisementType.RewardedVideo ? ads.isRewardedVideoReady : ads.isInterstitialReady);

    /// <summary>Each time that the game finds itself online.</summary>
    public void Init()
    {
        if (!isInitialized && PlayerLocalDataController.Instance.IsPersonalDataUsageDialogShowed.Value)
            Start();
        if (isInitialized && PlayerDataManager.Data.Tutorial.MainTutorialCompleted)
            InitAds();
    }

    /// <summary>From now on buttons may find a film. Who is still learning the game hasn't come that far: his last lesson calls this.</summary>
    public void InitAds()
    {
        interstitial.Init();
        rewardedVideo.Init();
    }

    /// <summary>How one film went: Start, Finish, Fail, Close or Click.</summary>
    /// <param name="source">The window or offer that shows it.</param>
    public static void SendRewardedVideoAnalytics(string state, string source) =>
        UniversalEventManager.Instance.OrNone()?.AddEvent("rewarded_video", new Dictionary<string, object?> { [$"state: {state}"] = $"source: {source}" });

    private async void Start()
    {
        isInitialized = true;
        if (await OutsideServices.Videos.Start() is { } fault)
            Log.Error($"UniversalAdManager Init error: {fault}");
    }
}
