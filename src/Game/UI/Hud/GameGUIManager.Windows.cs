namespace Korvath;

/// <summary>Opens and closes windows over the fight. While one is up the controls are away, and they come back by themselves, whoever closes it.</summary>
public partial class GameGUIManager
{
    private Routine? _rateusCor;
    private Routine? _feedbackCor;
    private int _wordsDue;

    /// <summary>The controls have made room for a window, and come back with its end.</summary>
    private bool _areControlsDue;

    /// <summary>Somebody begins to speak in a moment.</summary>
    public bool IsWordDue => _wordsDue > 0;

    private static bool IsPlayerDead => PlayerHealthController.Instance.OrNone()?.isDead == true;

    /// <summary>Opens a window in place of the controls.</summary>
    public AbstractDialog? OpenWindow(Func<AbstractDialog?> open)
    {
        HideGUI(isDead: false);
        return open();
    }

    /// <summary>Shows the buttons for what the place offers now. While a window holds the player, they come when it has closed.</summary>
    public void ShowOffers()
    {
        if (AbstractDialog.IsAnyHoldingPlayer)
            _areControlsDue = true;
        else
            ShowGUI();
    }

    /// <summary>As soon as no window, film or load has the player any more, and not before he stands.
    /// At a part of the car or cannon he has only those to walk with.</summary>
    private void GiveBackControls()
    {
        if (!_areControlsDue || IsPlayerDead || AbstractDialog.IsAnyHoldingPlayer || CheatHUDWindow.IsActive
            || AbstractCutsceneController.isCutsceneNow || LocationLoadManager.IsLoading || IsPortalBeingUsed())
            return;
        ShowGUI();
        if (UIManager.IsActiveWindow("CarDetailsWindow") || UIManager.IsActiveWindow("CannonDetailsWindow"))
            HideControls(showMoveControls: true);
    }

    public void OpenDeadWindow()
    {
        HideControls(false);
        UIManager.DeathWindow();
    }

    public void RestartGameScene()
    {
        UIManager.CloseWindow("DeathWindow");
        LoadingScene.Instance.OrNone()?.LoadScene("GameScene", false);
    }

    public void OpenLevelMapWindow(string sourceName, bool forceTimeShiftingMode) =>
        OpenWindow(() => UIManager.LevelMapWindow(sourceName, forceTimeShiftingMode));

    public void CloseLevelMapWindow() => UIManager.CloseWindow("LevelMapWindow");

    /// <summary>From anywhere in the game, if the player has his character in hand.</summary>
    public void OpenSettingsWindow()
    {
        if (!CharacterKeys.AreHeard || LoadingBarView.Instance.OrNone()?.IsCovering == true)
            return;
        HideGUI(isDead: false);
        UIManager.SettingsWindow();
    }

    public void CloseSettingsWindow() => UIManager.CloseWindow("SettingsWindow");

    public void OpenGameModeWindow() => OpenWindow(UIManager.GameModeWindow);

    public void CloseGameModeWindow() => UIManager.CloseWindow("GameModeWindow");

    public void OpenRoguelikeModeWindow(int indexPanel) =>
        OpenWindow(() => UIManager.RoguelikeModeWindow(indexPanel));

    public void CloseRoguelikeModeWindow() => UIManager.CloseWindow("RoguelikeModeWindow");

    public void OpenListWindow(string keyHeader, string keyDiscription, List<ItemFromList> values) =>
        UIManager.ListWindow(keyHeader, keyDiscription, values);

    public void CloseListWindow() => UIManager.CloseWindow("ListWindow");

    public void OpenCarDetailsWindow() => OpenDetailsWindow(UIManager.CarDetailsWindow);

    public void CloseCarDetailsWindow() => CloseDetailsWindow("CarDetailsWindow");

    public void OpenCannonDetailsWindow() => OpenDetailsWindow(UIManager.CannonDetailsWindow);

    public void CloseCannonDetailsWindow() => CloseDetailsWindow("CannonDetailsWindow");

    public void ShowLootboxOpenWindow() => OpenWindow(UIManager.LootboxOpenWindow);

    public void HideLootboxOpenWindow() => UIManager.CloseWindow("LootboxOpenWindow");

    public void OpenBattlePassMainWindow(string sourceName) => OpenWindow(() => UIManager.BattlePassMainWindow(sourceName));

    public void CloseBattlePassMainWindow() => UIManager.CloseWindow("BattlePassMainWindow");

    public void OpenBattlePassResultWindow(int addExperience, int bonus) =>
        OpenWindow(() => UIManager.BattlePassResultWindow(addExperience, bonus));

    public void CloseBattlePassResultWindow() => UIManager.CloseWindow("BattlePassResultWindow");

    public void OpenBattlePassOfferWindow(string sourceName) => UIManager.BattlePassOfferWindow(sourceName);

    public void CloseBattlePassOfferWindow() => UIManager.CloseWindow("BattlePassOfferWindow");

    public void ShowResultWindow() => UIManager.ResultWindow();

    public void ShowDailyResultWindow() => UIManager.DailyResultWindow();

    public void ShowShootingGalleryHelperWindow(Action? action) =>
        UIManager.ShootingGalleryHelperWindow().OrNone()?.UpdateView(MultiLanguages.SHOOTING_PRACTICE_TUTORIAL_BUBBLE, action, 0);

    /// <summary>Each call opens its own window after its own delay, if it is still wanted then.</summary>
    public void ShowTutorialWindow(TutorialWindow.TutorialWindowParams tutorialWindowParams, bool hideGUI, float delaySeconds, Func<bool>? isWanted = null) =>
        StartRoutine(ShowTutorialWindowLater(tutorialWindowParams, hideGUI, delaySeconds, isWanted));

    public void HideTutorialWindow() => UIManager.CloseWindow("TutorialWindow");

    /// <summary>With a delay it waits until the player has nothing else to do. A second call replaces the first.</summary>
    public void OpenRateWindow(bool needDelay)
    {
        StopRoutine(_rateusCor);
        _rateusCor = StartRoutine(OpenWhenFree(UIManager.RateUsWindow, needDelay));
    }

    /// <summary>Opens as soon as the player has nothing else to do.</summary>
    public void OpenFeedbackWindow()
    {
        StopRoutine(_feedbackCor);
        _feedbackCor = StartRoutine(OpenWhenFree(UIManager.FeedbackWindow, true));
    }

    /// <summary>Only web pages, mail and the game's own pages.</summary>
    public void OpenLink(string link) => Device.OpenAddress(link);

    private static bool IsPortalBeingUsed() =>
        TutorialManager.Instance is { } tutorials && tutorials.IsActiveNow<PortalTutorial>() && tutorials.GetCurrentStage<PortalTutorial>() == PortalTutorial.Stage.WayHome;

    /// <summary>The player may walk away from the parts of car and cannon.</summary>
    private void OpenDetailsWindow(Func<AbstractDialog?> open)
    {
        HideInventory();
        HideControls(true);
        if (!open().Exists())
            ShowFightControls();
    }

    private void CloseDetailsWindow(string windowTag)
    {
        DisablePanel(null, showHud: false);
        UIManager.CloseWindow(windowTag);
        ShowFightControls();
    }

    private void ShowFightControls()
    {
        if (IsPlayerDead)
            return;
        ShowInventory();
        ShowControls();
    }

    private IEnumerator<Wait> ShowTutorialWindowLater(TutorialWindow.TutorialWindowParams tutorialWindowParams, bool hideGUI, float delaySeconds, Func<bool>? isWanted)
    {
        _wordsDue++;
        yield return Wait.Seconds(delaySeconds);
        while ((UIManager.IsActiveWindow("SettingsWindow") || LoadingBarView.Instance.OrNone()?.IsClear == false) && isWanted?.Invoke() != false)
            yield return Wait.Frame; // he has pressed Esc meanwhile, or the light of a teleport still lies over everything
        _wordsDue--;
        if (isWanted?.Invoke() == false)
            yield break;
        if (hideGUI)
            OpenWindow(() => UIManager.TutorialWindow(tutorialWindowParams));
        else
            UIManager.TutorialWindow(tutorialWindowParams);
    }

    private IEnumerator<Wait> OpenWhenFree(Func<AbstractDialog?> open, bool needDelay)
    {
        if (needDelay)
        {
            yield return Wait.Seconds(0.5f);
            do
                yield return Wait.Seconds(0.5f);
            while (!FreeMoment.IsPlayerFree);
        }
        OpenWindow(open);
    }
}
