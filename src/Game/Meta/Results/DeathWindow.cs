namespace Korvath;

/// <summary>The player lies dead: a portal brings him home with all he found, or he leaves it behind.</summary>
public class DeathWindow : AbstractResultWindow
{
    private const float _maxTime = 0.5f;
    private const float HintSwell = 1.15f;

    /// <summary>The pattern of the row for a skin, which has a name.</summary>
    public AbstractWindowRewardItem skinRewardItemDonor;

    /// <summary>How far he came.</summary>
    public Text fallen;

    /// <summary>Says from which wave the next attempt begins.</summary>
    public Text nextTime;

    public Button saveButton;

    /// <summary>Shows whether there is a portal to spend.</summary>
    public SelectableImage saveButtonImage = new();

    /// <summary>Says where portals come from, for who has none.</summary>
    public GameObject noPortalsHint;

    public Button closeButton;
    public PopupWindow popupWindow = new();
    public List<RewardParams> rewardItemParams = [];
    public PortalsCountView portalsCountView;

    private Pace _updates;
    private bool _isLeaving;

    public static DeathWindow? Instance => SceneInstance<DeathWindow>.Get();

    private static bool HasPortals => PlayerDataManager.Data.Portals > 0;

    public override void ShowSample()
    {
        base.ShowSample();
        ShowWave(100);
        ShowNextTime(100);
    }

    /// <summary>He has been given one.</summary>
    public void ShowPortals()
    {
        portalsCountView.UpdateView(animated: true);
        UpdateView();
    }

    /// <summary>The number of portals may change while the window is open.</summary>
    protected override void UpdateView()
    {
        saveButtonImage.SetSprite(HasPortals);
        saveButton.OnlyTells = !HasPortals;
        noPortalsHint.SetActive(!HasPortals);
    }

    /// <summary>Only keeps the result. It is credited on the way home.</summary>
    protected override void SaveResultData() => _levelResultData.Save();

    protected override void OnStarted()
    {
        saveButton.Clicked.Add(KeepRewards);
        closeButton.Clicked.Add(AskToLeave);
        popupWindow.yesButton.Clicked.Add(ConfirmLeaving);
        popupWindow.noButton.Clicked.Add(StayHere);
        popupWindow.Close();
        _levelResultData = GameplayManager.Instance.OrNone()?.levelResultData ?? new LevelResultData();
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is WaveMission fight)
        {
            ShowWave(fight.CountedWave);
            if (fight is StoryMission { WaveAfterFall: var next } && next < fight.CountedWave)
                ShowNextTime(next);
        }
        GenerateRewardItems();
        portalsCountView.Show();
        UpdateView();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.DEATH_WINDOW_OPEN);
        Report("DeathWindow: Open");
    }

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_maxTime))
            return;
        UpdateView();
    }

    private void ShowWave(int wave) => fallen.Content = Localization.Fill(MultiLanguages.FELL_IN_WAVE, wave);

    private void ShowNextTime(int wave) => nextTime.Content = Localization.Fill(MultiLanguages.NEXT_TIME_FROM_WAVE, wave);

    private void GenerateRewardItems()
    {
        for (var i = 0; i < rewardItemParams.Count; i++)
        {
            var reward = rewardItemParams[i];
            var amount = GetRewardValue(reward.type);
            if (amount <= 0)
                continue;
            var row = AddRow<DeathWindowRewardItem>(reward.type == RewardType.WeaponSkin ? skinRewardItemDonor : null);
            row.Init(reward, amount);
            row.GetComponentBelow<ActivateObjectWithDelay>(withHidden: true)?.SetDelayAndStart(i * GlintPace);
        }
    }

    private void KeepRewards()
    {
        if (_isLeaving)
            return;
        if (!HasPortals)
        {
            portalsCountView.AnimateNoPortals();
            CounterPulse.Start(noPortalsHint, 1, HintSwell, portalsCountView.animationTime);
            return;
        }
        Report("DeathWindow: Save.MiniPortal", "DeathWindow_Save");
        PlayerDataManager.Data.Portals--;
        saveButton.Interactable = false;
        Leave(teleport: true);
        TutorialManager.Instance.OrNone()?.NextStage<PortalTutorial>(PortalTutorial.Stage.UsePortal);
    }

    private void AskToLeave()
    {
        Report("DeathWindow: Close.Click", "DeathWindow_Close");
        if (HasPortals)
        {
            popupWindow.Show();
            return;
        }
        Report("DeathWindow: Close.Click.Zero.MiniPortals", "DeathWindow_Close");
        Leave(teleport: false);
    }

    private void ConfirmLeaving()
    {
        Report("DeathWindow: Yes.Click");
        Leave(teleport: false);
    }

    private void StayHere()
    {
        Report("DeathWindow: No.Click");
        popupWindow.Close();
    }

    /// <summary>The window lives to the end of the frame, and only the first decision counts.</summary>
    private void Leave(bool teleport)
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        if (!teleport)
            RateUsWindow.passedWavesCount = 0; // who has just lost all he found isn't asked at home how he likes the game
        Time.Scale = 1;
        popupWindow.Close();
        OnBackClick?.Invoke();
        _ = GameplayManager.Instance.OrNone()?.ReturnToBase(teleport);
    }

    private static void Report(string name, string? cloudName = null)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent(name);
        if (cloudName is not null)
            UniversalEventManager.Instance.OrNone()?.LogCloudEvent(cloudName);
    }

    /// <summary>Asks again before something is lost.</summary>
    public class PopupWindow
    {
        public GameObject window;
        public Button yesButton;
        public Button noButton;

        public void Show() => window.SetActive(true);

        public void Close() => window.SetActive(false);
    }
}
