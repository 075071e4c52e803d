namespace Korvath;

/// <summary>The hall of runs: from here they start, and here one sees what they have brought. A run that waits is asked about first.</summary>
public partial class RoguelikeModeWindow : AbstractDialog, IPurchaseListener
{
    public const int StartTab = 0;
    public const int TournamentTab = 1;
    public const int PumpingTab = 2;
    public const int AwardsTab = 3;

    private static readonly string[] Views = ["StartRoguelikeZone", "TournamentRoguelikeZone", "PumpingRoguelikeZone", "AwardsRoguelikeZone"];

    public HallTabs tabs;

    /// <summary>The page of each tab; one that has none yet stays locked.</summary>
    [Optional] public AbstractCategoryMenu? startMenu;
    [Optional] public AbstractCategoryMenu? tournamentMenu;
    [Optional] public AbstractCategoryMenu? pumpingMenu;
    [Optional] public AbstractCategoryMenu? awardsMenu;
    public Button closeButton;
    public AlphaGroup content;

    private int _currentTab = -1;
    private Cutscene? _cutscene;

    public static RoguelikeModeWindow? Instance => SceneInstance<RoguelikeModeWindow>.Get();

    /// <summary>Between two tournaments the page tells when the next one begins.</summary>
    public static bool CanShowTournamentsButton => TournamentManager.IsActive && TournamentManager.Tournament is not null;

    public static bool CanShowPerksButton =>
        TutorialManager.isRoguelikePerksTutorialCompleted || TutorialManager.Instance.OrNone()?.IsActiveNow<RoguelikeTutorial_Perks>() == true;

    public AbstractCategoryMenu? CurrentMenu => MenuOf(_currentTab);

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    public void Init(int indexPanel)
    {
        OnBackClick += () => UIManager.DropWindows(above: this);
        Store.ConfirmationTournamentShowed.Value = false;
        if (Hud is { } hud)
            PutAway(hud);
        for (var i = 0; i < tabs.buttonsList.Count; i++)
        {
            tabs.buttonsList[i].SetLocked(IsLocked(i));
            MenuOf(i)?.OnHide();
        }
        UpdateNotification();
        if (!RoguelikeManager.ContinueGame)
            ShowMenu(indexPanel);
        else if (RoguelikeManager.CanContinue)
            AskWhetherToContinue(indexPanel);
        else
            Settle(indexPanel);
    }

    public override void ShowSample()
    {
        var save = PlayerDataManager.Data;
        (save.RoguelikeData.Tickets, save.RoguelikeData.RCoin, save.RoguelikeData.Record) = (3, 55, 12_350);
        save.Tutorial.RoguelikePerksTutorialCompleted = true;
        TournamentManager.UseSample();
        Init(StartTab);
    }

    /// <summary>Without a ticket, while a free one waits.</summary>
    public override bool ShowOtherSample()
    {
        PlayerDataManager.Data.Tutorial.RoguelikeTutorialPart1Completed = true;
        PlayerDataManager.Data.RoguelikeData.Tickets = 0;
        UpdateView();
        return true;
    }

    public void ShowMenu(int indexPanel)
    {
        Open(indexPanel);
        UpdateAction();
    }

    public void UpdateView()
    {
        CurrentMenu?.UpdateView();
        UpdateNotification();
    }

    void IPurchaseListener.OnPurchase() => UpdateView();

    public void UpdateNotification()
    {
        for (var i = 0; i < tabs.buttonsList.Count; i++)
            MenuOf(i)?.UpdateNotification(tabs.buttonsList[i]);
    }

    /// <summary>Opens the bank at its tickets, below the counters of the room, where he sees a new ticket arrive.
    /// Afterwards the hall decides anew what comes: he may now be able to pay for it.</summary>
    public void OpenTickets()
    {
        if (Hud is not { } hud)
            return;
        hud.ShowHUDRoguelikeZone();
        if (BaseTicketCountView.OpenTickets() is not { } bank)
            return;
        bank.OnBackClick += () =>
        {
            PutAway(hud);
            UpdateAction();
        };
    }

    public void ShowCutscene(int indexPanel)
    {
        if (indexPanel >= 0 && indexPanel < Views.Length)
            EnterCutscene(Views[indexPanel]);
    }

    public void EnterCutscene(string cutsceneTag)
    {
        ExitCutscene();
        _cutscene = cutsceneTag.Length > 0 ? Cutscene.Find(cutsceneTag) : null;
        _cutscene?.EnterCutscene();
    }

    public void ExitCutscene()
    {
        _cutscene.OrNone()?.ExitCutscene();
        _cutscene = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ExitCutscene();
    }

    private AbstractCategoryMenu? MenuOf(int tab) => tab switch
    {
        StartTab => startMenu.OrNone(),
        TournamentTab => tournamentMenu.OrNone(),
        PumpingTab => pumpingMenu.OrNone(),
        AwardsTab => awardsMenu.OrNone(),
        _ => null,
    };

    private bool IsLocked(int tab) => MenuOf(tab) is null
        || tab is TournamentTab or AwardsTab && !CanShowTournamentsButton
        || tab == PumpingTab && !CanShowPerksButton;

    private void Open(int tab)
    {
        if (tab == _currentTab || MenuOf(tab) is null)
            return;
        CurrentMenu?.OnHide(); // first, for all pages share the camera, and the cups' page puts it back
        ShowCutscene(tab);
        _currentTab = tab;
        tabs.SelectButton(tab);
        CurrentMenu?.OnShow();
        CurrentMenu?.UpdateNotification(tabs.buttonsList[tab]); // opening the page may have shown him what its mark told of
    }

    /// <summary>"No" ends the run that waits; so Esc is no answer, but leaves the hall.</summary>
    private void AskWhetherToContinue(int indexPanel)
    {
        var question = UIManager.PopupWindow("", Localization.Instance.GetTextByKey("ROGUELIKE_POPUP_START") ?? "", "YES", "NO", Continue, () => Settle(indexPanel));
        question.OrNone()?.CanStayOpen(Close);
    }

    private static void Continue()
    {
        LeaveForRun();
        RoguelikeManager.StartMode(0);
    }

    /// <summary>Who doesn't go on gets what the run has brought.</summary>
    private void Settle(int indexPanel)
    {
        Store.ConfirmationTournamentShowed.Value = false;
        if (!RoguelikeManager.ShowResultResetProgress(() => ShowMenu(indexPanel)))
            ShowMenu(indexPanel);
    }

    /// <summary>Closes the hall, for a run begins.</summary>
    internal static void LeaveForRun()
    {
        if (Hud is not { } hud)
            return;
        hud.showTournamentGalleryButton = hud.showShopButton = hud.showTakeItemButton = false;
        PutAway(hud); // behind the hall some of it may have come back
        hud.CloseRoguelikeModeWindow();
    }

    private static void PutAway(GameGUIManager hud)
    {
        hud.HideHUDRoguelikeZone();
        hud.HideHUD();
        hud.SwitchView(hud.shopButton.view, false);
        hud.SwitchView(hud.tournamentGalleryButton.view, false);
        hud.SwitchView(hud.takeItemButton.view, false);
    }

    public override void Close()
    {
        base.Close();
        if (RoguelikeZone.Instance is { inTrigger: true })
            Hud?.ShowHUDRoguelikeZone();
        Store.ConfirmationTournamentShowed.Value = false;
    }
}
