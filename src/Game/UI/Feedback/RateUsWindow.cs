namespace Korvath;

/// <summary>Asks for a rating. Many stars lead to the store's prompt, few or a "no" to a mail to the developers.</summary>
public class RateUsWindow : AbstractDialog
{
    private const int StoreRating = 4;
    private const int SessionsUntilReminder = 3;

    /// <summary>Waves won since the program started, while the player could be asked.</summary>
    public static int passedWavesCount;

    public Button closeButton;

    /// <summary>The question.</summary>
    public GameObject block1Root;

    public Button yesButton;
    public Button noButton;

    /// <summary>The rating.</summary>
    public GameObject block2Root;

    public StarsBlock starsBlock = new();
    public Button rateButton;

    private int _starIndex = 5;

    public static RateUsWindow? Instance => SceneInstance<RateUsWindow>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void RateApp()
    {
        var isForStore = _starIndex >= StoreRating;
        if (isForStore)
            _ = RateAppAndroid();
        base.Close();
        Tell("RateUs: Rate.ButtonClick");
        TellCloud("RateWindow_Rate");
        if (!isForStore)
            GameGUIManager.Instance.OrNone()?.OpenFeedbackWindow();
        Tell($"RateUs: Star.{_starIndex}.Rate.ButtonClick");
        Store.IsAppRated.Value = true;
    }

    public void RateLater()
    {
        Tell("Rate Us: Player click button Rate Later");
        Store.RateUsSessionNumberToShow.Value = PlayerDataManager.Data.SessionNumber + SessionsUntilReminder;
        Store.SetRateUsCulldownTime();
        base.Close();
    }

    protected override void OnStarted()
    {
        starsBlock.Init();
        starsBlock.stars.FindLast(static star => star.button.Exists())?.button.Click();
        ShowRating(false);
        starsBlock.onStarClicked.Add(ChooseStar);
        yesButton.Clicked.Add(AgreeToRate);
        noButton.Clicked.Add(Refuse);
        rateButton.Clicked.Add(RateApp);
        Tell("RateUs: OpenWindow");
        TellCloud("RateWindow_Open");
    }

    /// <summary>The game goes on meanwhile.</summary>
    private static async Task RateAppAndroid()
    {
        Log.Info("CALL: RateAppAndroid()");
        try
        {
            var reviews = OutsideServices.Reviews;
            await reviews.Launch(await reviews.Request());
            Log.Info("SUCCESS: launch review");
        }
        catch (Exception error)
        {
            Log.Error($"ERROR: can't show review: {error.Message}");
        }
    }

    private static void Tell(string name) => UniversalEventManager.Instance.OrNone()?.AddEvent(name);

    private static void TellCloud(string name) => UniversalEventManager.Instance.OrNone()?.LogCloudEvent(name);

    private void ShowRating(bool show)
    {
        block1Root.SetActive(!show);
        block2Root.SetActive(show);
    }

    private void ChooseStar(int index)
    {
        _starIndex = index;
        Tell($"Rate Us: Player click star - {index}");
    }

    private void AgreeToRate()
    {
        ShowRating(true);
        Tell("RateUs: Yes.ButtonClick");
    }

    private void Refuse()
    {
        Store.IsAppRated.Value = true;
        Store.SetRateUsCulldownTime();
        base.Close();
        Tell("RateUs: No.ButtonClick");
        GameGUIManager.Instance.OrNone()?.OpenFeedbackWindow();
    }

    public override void Close()
    {
        RateLater();
        Tell("RateUs: Close.ButtonClick");
        TellCloud("RateWindow_Close");
    }

    public class StarsBlock
    {
        public List<StarItem> stars = [];

        [RunTime] public BindableEvent<int> onStarClicked = new();

        public void Init()
        {
            foreach (var star in stars)
            {
                star.Init();
                star.onStarClicked.Add(OnStarClicked);
            }
        }

        /// <summary>Lights the stars up to the clicked one.</summary>
        private void OnStarClicked(int starIndex)
        {
            onStarClicked.Raise(starIndex);
            var isLit = true;
            foreach (var star in stars)
            {
                star.starImage.Enabled = isLit;
                isLit &= star.index != starIndex;
            }
        }
    }

    public class StarItem
    {
        public int index;
        public Button button;

        /// <summary>The lit star.</summary>
        public Image starImage;

        [RunTime] public BindableEvent<int> onStarClicked = new();

        public void Init() => button.Clicked.Add(() => onStarClicked.Raise(index));
    }
}
