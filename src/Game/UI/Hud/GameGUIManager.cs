using UI;

namespace Korvath;

/// <summary>The HUD of the game scene: buttons, counters, messages and the way to its windows.
/// Others set the show flags and call the group operations; any field may be empty.</summary>
public partial class GameGUIManager : Component
{
    [Optional] public Canvas mainCanvas;
    [Optional] public AbstractView playerControls;
    /// <summary>The prefab of the tester's panel, read only if the settings ask for it.</summary>
    public string cheatHUD = "ui/cheat_hud";
    [Optional] public AlphaGroup mainHudCg;

    public SimpleButtonView shotButton = new();
    public SimpleButtonView reloadButton = new();
    public SimpleButtonView zoomButton = new();
    public SimpleButtonView shopButton = new();
    public SimpleButtonView settingsButton = new();
    public SimpleButtonView nailButton = new();
    public SimpleButtonView secretButton = new();
    public SimpleButtonView giftButton = new();
    public SimpleButtonView shootingGalleryButton = new();
    public SimpleButtonView tournamentGalleryButton = new();
    public SimpleButtonView takeItemButton = new();
    [Optional] public UltaButton ultaUseButton;

    [Optional] public AbstractView joystick;
    [Optional] public AbstractView lookPad;
    [Optional] public AbstractView inventory;
    [Optional] public AbstractView offerButtons;
    [Optional] public HPView hpView;
    [Optional] public HPView armorView;
    [Optional] public AmmoCountView ammoView;
    [Optional] public CanvasGroupView moneyView;
    [Optional] public CanvasGroupView rcoinView;
    [Optional] public DetailsCountViewContainer detailsView;
    [Optional] public PortalsCountView portalsView;
    [Optional] public BattleParamsView battleParamsView;
    [Optional] public SkillsButton skillsButtonView;
    [Optional] public BattlePassExpCountView battlePassView;
    [Optional] public HPView hpBossView;
    /// <summary>Takes half of the room as long as there are two.</summary>
    [Optional] public HPView hpSecondBossView;
    [Optional] public RaceTimer raceTimer;
    [Optional] public BaseTicketCountView baseTicketView;
    [Optional] public BaseRCoinCountView baseRCoinView;
    [Optional] public ButtonsGroupView shotButtonsView;

    /// <summary>The player stands in the roguelike zone of the hub.</summary>
    [RunTime] public bool showRoguelikeModeZone;

    [Authored] private float _updateTime = 0.1f;

    private Pace _updates;
    private Action? _taking;

    /// <summary>The weapon in hand fires by itself, for thumbs.</summary>
    public static bool IsFireAutomatic =>
        PlayerLocalDataController.Instance.autoshoot.Value && DeviceControls.AreThumbsAiming
        && WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone()?.weaponData is not { hasAutoshoot: false };

    public static GameGUIManager? Instance => SceneInstance<GameGUIManager>.Get();

    // The show flags take effect at the next ShowGUI.
    public bool showButtons { get; set; }
    public bool showZoomButton { get; set; }
    public bool showShopButton { get; set; }
    public bool showSettingsButton { get; set; }
    public bool showGiftButton { get; set; }
    public bool showShootingGalleryButton { get; set; }
    public bool showTournamentGalleryButton { get; set; }

    /// <summary>Who switches it has the button from then on, whatever was offered there before.</summary>
    public bool showTakeItemButton
    {
        get;
        set => (field, _taking) = (value, null);
    }

    public bool showUltaUseButton { get; set; }
    public bool showHpBossBar { get; set; }

    protected override void OnEnabled()
    {
        AbstractView.onStateChanged.Add(OnOfferButtonStateChanged);
        AbstractDialog.OnWindowsCountChanged.Add(ShowMoneyBesidePrices);
    }

    protected override void OnDisabled()
    {
        AbstractView.onStateChanged.Remove(OnOfferButtonStateChanged);
        AbstractDialog.OnWindowsCountChanged.Remove(ShowMoneyBesidePrices);
        _wordsDue = 0; // whoever was about to speak has gone with it
    }

    protected override void OnStarted()
    {
        SwitchView(raceTimer, false);
        SwitchView(nailButton.view, false);
        SwitchView(secretButton.view, false);
        SwitchView(shotButtonsView, false); // until it is known whether the weapon needs them
        HideZoneButtons();
        skillsButtonView.OrNone()?.Hide();
        if (AppConfigManager.Instance is { } config && config.gameSettingsData is { useCheatsHUD: true })
            Resources.Prefab(cheatHUD)?.Copy(Vector3.Zero, Quaternion.Identity);
    }

    protected override void OnUpdate()
    {
        GiveBackControls();
        if (!_updates.IsDue(_updateTime))
            return;
        UpdateHighlights();
        UpdateFireButtons();
    }

    /// <summary>The messages make room for what shows now.</summary>
    private void OnOfferButtonStateChanged() => MessageViewManager.Instance.OrNone()?.UpdatePosition(AbstractView.lowestPosition);

    private void UpdateHighlights()
    {
        var isTutorial = AbstractZoneTrigger.isFreeTutorialNow;
        shopButton.Highlight(isTutorial);
        settingsButton.Highlight(isTutorial);
        giftButton.Highlight(isTutorial);
        shootingGalleryButton.Highlight(isTutorial);
        secretButton.Highlight(TutorialManager.Instance.OrNone()?.IsActiveNow<SecretTutorial>() == true);
        takeItemButton.Highlight(takeItemButton.view.OrNone()?.Enabled == true && !TutorialManager.isRoguelikeWeaponTutorialCompleted);
    }

    /// <summary>A weapon that fires by itself needs no fire buttons. It never does for a mouse.</summary>
    private void UpdateFireButtons()
    {
        if (!shotButtonsView.Exists())
            return;
        if (shotButtonsView.isShowingNow == IsFireAutomatic)
            SwitchView(shotButtonsView, !IsFireAutomatic);
    }

    /// <summary>A button of the HUD with its highlight.</summary>
    public class SimpleButtonView
    {
        public AbstractView view;
        public FP_Button button;
        [Optional] public GameObject? selectionFX;

        /// <summary>Does nothing if it is so already: some ask in each step.</summary>
        public void SetShown(bool show)
        {
            if (view.Exists() && view.isShowingNow != show)
                view.SetShown(show);
        }

        public void Highlight(bool show)
        {
            if (view.Exists() && selectionFX.Exists())
                selectionFX.SetActive(show && view.isShowingNow);
        }
    }
}
