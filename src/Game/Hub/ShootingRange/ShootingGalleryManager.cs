namespace Korvath;

/// <summary>Leads a practice at the range: a countdown, targets on rails for half a minute, and the result.</summary>
public partial class ShootingGalleryManager : Singleton<ShootingGalleryManager>
{
    private const int Countdown = 3;
    private const float NoticeTime = 3;

    /// <summary>They stand there while nobody practises.</summary>
    public List<GameObject> stockTargets = [];
    public List<ShootingGalleryRail> targetRails = [];

    /// <summary>What the result shows for the money.</summary>
    public RewardItemAsset reward;

    /// <summary>On while the rails run: one hears it.</summary>
    public GameObject movementSoundObject;

    private Routine? _mainCor;
    private float _trainingTime;
    private bool _isTrainingCompleted;

    /// <summary>Of the practice that runs or ran last.</summary>
    public ResultData resultData { get; private set; } = new(0, 0);

    /// <summary>Shots count, and targets fall.</summary>
    public bool isTrainingNow { get; private set; }

    /// <summary>From the countdown on nobody counts cartridges.</summary>
    public bool useUnlimitedAmmo { get; private set; }

    public float trainingTime => _trainingTime;

    /// <summary>From the countdown to the result.</summary>
    public static bool IsPractising => Instance.OrNone() is { useUnlimitedAmmo: true };

    /// <summary>After the countdown.</summary>
    public static bool AreTargetsUp => Instance.OrNone() is { isTrainingNow: true };

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    /// <summary>Begins anew if it is called during the countdown.</summary>
    public void BeginPractice()
    {
        var settings = GameplayManager.gameSettings;
        resultData = new ResultData(settings.shootingGalleryTargetReward, settings.shootingGalleryHeadshotReward);
        StopRoutine(_mainCor);
        _mainCor = StartRoutine(IEBeginCountdown());
    }

    /// <summary>Also told of each exit without a practice.</summary>
    public void EndPractice()
    {
        StopRoutine(_mainCor);
        foreach (var rail in targetRails)
            rail.Stop();
        movementSoundObject.SetActive(false);
        if (useUnlimitedAmmo || isTrainingNow)
            HudMessages.ShowCustomTask(static () => MultiLanguages.PRACTICE_OVER, NoticeTime);
        _trainingTime = 0;
        isTrainingNow = useUnlimitedAmmo = false;
        Hud?.battleParamsView.OrNone()?.Hide();
        ShowStockTargets(true);
        Report(_isTrainingCompleted ? "Finish" : "Cancel");
        _isTrainingCompleted = false;
    }

    protected override void OnStarted()
    {
        foreach (var rail in targetRails)
            rail.Init();
        movementSoundObject.SetActive(false);
        ShowStockTargets(true);
    }

    protected override void OnUpdate()
    {
        if (!isTrainingNow)
            return;
        _trainingTime -= Time.Delta;
        if (_trainingTime < 0)
        {
            CompletePractice();
            return;
        }
        ShowTime();
        foreach (var rail in targetRails)
            rail.UpdateState();
    }

    /// <summary>The hub goes while the player is away.</summary>
    protected override void OnDisabled()
    {
        if (useUnlimitedAmmo)
            EndPractice();
    }

    private static void Report(string step) => UniversalEventManager.Instance.OrNone()?.AddEvent("Base: ShootingGallery." + step);

    private void ShowStockTargets(bool show)
    {
        foreach (var target in stockTargets)
            target.SetActive(show);
    }

    private void ShowTime() => Hud?.battleParamsView.OrNone()?.UpdateMainView(BattleObjectiveType.Timer, (int)_trainingTime);

    private IEnumerator<Wait> IEBeginCountdown()
    {
        HudMessages.HideTutorialTask();
        ShowStockTargets(false);
        yield return Wait.Frame;
        useUnlimitedAmmo = true;
        _isTrainingCompleted = false;
        for (var left = Countdown; left > 0; left--)
        {
            var dashes = new string('-', left);
            var count = $"{dashes} {left} {dashes}";
            HudMessages.ShowCustomTask(() => count);
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.SHOOTING_GALLERY_COUNTDOWN_TICK);
            yield return Wait.Seconds(1);
        }
        HudMessages.HideTutorialTask();
        yield return Wait.Frame;
        BeginTraining();
    }

    private void BeginTraining()
    {
        _trainingTime = GameplayManager.gameSettings.shootingGalleryMissionTime + 1;
        isTrainingNow = true;
        if (Hud?.battleParamsView.OrNone() is { } panel)
        {
            panel.UpdateSkipTimerButtonView(false);
            panel.Show();
            panel.UpdateWaveView(show: false, hardWave: false, -1, -1);
        }
        foreach (var rail in targetRails)
            rail.Launch();
        movementSoundObject.SetActive(true);
        ShowTime();
        Report("Start");
    }

    private void CompletePractice()
    {
        _isTrainingCompleted = true;
        EndPractice();
        UIManager.ShootingGalleryResultWindow();
        Report("Finish");
        if (ShootingGalleryTrigger.Instance.OrNone() is { isPlayerInTrigger: true } trigger)
            trigger.EnterTriggerAction();
    }
}
