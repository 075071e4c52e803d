namespace Korvath;

/// <summary>The main menu: two panels that slide in over the yard once the player's record is there.</summary>
public class MainMenuWindow : Component
{
    private const float YardTime = 2.5f;

    public Button playButton;
    public Button settingsButton;
    public Button exitButton;
    public Button saveCloudButton;

    /// <summary>Shown once the main tutorial is done; what it does stands in the content.</summary>
    [Optional] public Button adMoneyButton;

    /// <summary>Holds both panels.</summary>
    public RectTransform panels;

    /// <summary>Shown until the panels come: the yard alone would look like a menu that hangs.</summary>
    public GameObject waitingSign;

    public AnimationBlockItem mainBlockAnimation = new();
    public AnimationBlockItem secondaryBlockAnimation = new();

    private bool _isLeaving;
    private bool _isQuestionDue;

    /// <summary>Two presses in one frame lead to one place. The question for his data leaves the player the menu, but he must have seen it.</summary>
    internal bool IsTaken => _isLeaving || _isQuestionDue || AbstractDialog.all.Exists(static window => window is not PersonalDataUsageDialog);

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void ShowMenu() => StartRoutine(SlideIn());

    public void StartMenu()
    {
        PlayerDataManager.OnLoaded -= StartMenu;
        LoadingBarView.Instance.OrNone()?.Hide();
        Store.ClearDataSystemSpawnExpends();
        HelpNewPlayer();
        _isQuestionDue = !Store.IsPersonalDataUsageDialogShowed.Value;
        if (!_isQuestionDue)
            AppUtilities.SetMediationParams();
        playButton.Clicked.Add(StartGame);
        settingsButton.Clicked.Add(ShowSettings);
        exitButton.Clicked.Add(ExitGame);
        SendSessionEvents(PlayerDataManager.Data.SessionNumber);
        OnSignInSuccess();
        PlayerDataManager.OnLoaded += OnSignInSuccess;
    }

    public void StartGame()
    {
        if (IsTaken)
            return;
        _isLeaving = true;
        UIManager.GetActiveWindow(nameof(PersonalDataUsageDialog)).OrNone()?.Close(); // who plays on hasn't agreed
        HideMenu();
        Tell("Menu: Start game", "Menu_Start_Game");
        LoadingScene.Instance.OrNone()?.LoadScene(PlayerDataManager.GameScene, needAd: true);
    }

    public void ShowSettings()
    {
        if (IsTaken)
            return;
        Tell("Menu: Open settings", "Menu_Open_Settings");
        UIManager.SettingsWindow();
    }

    public void ShowFeedback()
    {
        if (IsTaken)
            return;
        UIManager.FeedbackWindow();
        UniversalEventManager.Instance.OrNone()?.AddEvent("Menu: Feedback.ButtonClick");
    }

    public void ExitGame() => Host.Current.Quit();

    public void HideMenu()
    {
        mainBlockAnimation.Hide();
        secondaryBlockAnimation.Hide();
    }

    /// <summary>Takes the panels away while the settings are open.</summary>
    public void SetActive(bool active)
    {
        mainBlockAnimation.root.GameObject.SetActive(active);
        secondaryBlockAnimation.root.GameObject.SetActive(active);
    }

    protected override void OnCreated()
    {
        mainBlockAnimation.ResetPosition();
        secondaryBlockAnimation.ResetPosition();
        ShowMenu();
        PlayerDataManager.OnLoaded += StartMenu;
        if (PlayerDataManager.IsInitialize)
            StartMenu();
    }

    /// <summary>A trial scene without a record gets its menu too.</summary>
    protected override void OnStarted()
    {
        if (!PlayerDataManager.Instance.Exists())
            StartMenu();
        else if (!PlayerDataManager.IsInitialize)
            LoadingBarView.Instance.OrNone()?.Show(withSub: false);
    }

    protected override void OnDestroyed()
    {
        PlayerDataManager.OnLoaded -= StartMenu;
        PlayerDataManager.OnLoaded -= OnSignInSuccess;
    }

    private static void Tell(string trackerEvent, string cloudEvent)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent(trackerEvent);
        events.LogCloudEvent(cloudEvent);
    }

    /// <summary>A new player starts with both aids; what somebody has chosen himself stays.</summary>
    private static void HelpNewPlayer()
    {
        foreach (var aid in (ReadOnlySpan<Storage.StoredBool>)[Store.aimAssistance, Store.autoshoot])
            if (!aid.IsValueStored())
                aid.Value = true;
    }

    private static void SendSessionEvents(int session)
    {
        var first = session == 1 ? "First" : "";
        Tell(first.Length > 0 ? "Gameplay: First Open Game" : "Gameplay: Open Game", $"Game_{first}_Open");
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Session Number: {session}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Session", "Number", $"{session}");
    }

    private IEnumerator<Wait> SlideIn()
    {
        yield return Wait.Seconds(YardTime);
        yield return Wait.Until(static () => PlayerDataManager.IsInitialize || !PlayerDataManager.Instance.Exists());
        waitingSign.SetActive(false);
        if (_isQuestionDue)
            AskForData();
        mainBlockAnimation.Show();
        secondaryBlockAnimation.Show();
    }

    /// <summary>Asks for his data. The panels stand above the strip with the question, and stay there when it has gone:
    /// if they sank, EXIT would come to lie under the pointer that has just pressed NO.</summary>
    private void AskForData()
    {
        _isQuestionDue = false;
        if (UIManager.PersonalDataUsageDialog() is PersonalDataUsageDialog question)
            panels.AnchoredPosition = panels.AnchoredPosition with { Y = question.strip.SizeDelta.Y };
    }

    private void OnSignInSuccess()
    {
        OnSaveButtonInit();
        adMoneyButton.OrNone()?.GameObject.SetActive(PlayerDataManager.Data.Tutorial.MainTutorialCompleted);
    }

    private void OnSaveButtonInit()
    {
        saveCloudButton.GameObject.SetActive(PlayerDataManager.Data.Tutorial.MainTutorialCompleted && !AuthorizationManager.IsAuthorizationOnServer);
        saveCloudButton.Clicked.RemoveAll();
        saveCloudButton.Clicked.Add(OfferSignIn);
    }

    private void OfferSignIn()
    {
        if (IsTaken)
            return;
        if (!InternetChecker.internetOn)
            UIManager.NoInternetAlert();
        else if (!AuthorizationManager.IsAuthorizationOnServer)
            UIManager.AuthPanel();
    }

    /// <summary>A panel that slides in from the side.</summary>
    public class AnimationBlockItem
    {
        public RectTransform root;
        public float hidePositionX;
        public float showPositionX;
        public float animationTime = 1;
        public float animationStartDelay = 3.5f;

        public void Show() => Slide(showPositionX, animationTime, animationStartDelay);

        public void Hide() => Slide(hidePositionX, animationTime * 0.5f, 0);

        public void ResetPosition() => root.AnchoredPosition = root.AnchoredPosition with { X = hidePositionX };

        private void Slide(float x, float time, float delay)
        {
            Tween.CancelAll(root.GameObject);
            AppUtilities.AnimateAnchoredPositionX(root, root.AnchoredPosition.X, x, time, delay, EasingType.easeInOutSine, true);
        }
    }
}
