using System.Globalization;

namespace Korvath;

/// <summary>The tab from which runs start: what one costs, and how far the player has come.</summary>
public partial class StartRoguelikeMenu : AbstractCategoryMenu
{
    public Button startButton;
    public Text priceText;
    public Text ticketsText;
    public Text recordText;

    /// <summary>Leads to all weapons that runs may give; marked when the arsenal has sold one.</summary>
    public Button collectionButton;
    public GameObject notificationCollection;

    /// <summary>Where the run begins, and the list from which one chooses it.</summary>
    public Button stageGO;
    public Text currentNumberLocation;
    public SelectStageView stages;

    private FrameGate _gate;

    private static RoguelikeData Saved => PlayerDataManager.Data.RoguelikeData;
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>The stage from which the next run starts; the first one stands in for one that is gone.</summary>
    private static JumpLocation Stage =>
        RoguelikeManager.RoguelikeMissionData.jumpLocations is var stages && stages.Find(static stage => stage.locationNumber == Store.StartGameNumber.Value) is { } chosen
            ? chosen : stages.FirstOrDefault() ?? new JumpLocation();

    public static int GetPrice() => Stage.price;

    public override void UpdateNotification(CategoryButtonViewItem button) => button.SetStateNotification(false);

    public override void UpdateView()
    {
        priceText.Content = GetPrice().ToString(CultureInfo.InvariantCulture);
        ticketsText.Content = Saved.Tickets.ToString(CultureInfo.InvariantCulture);
        recordText.Content = AppUtilities.FormatMoneyToString(Saved.Record);
        startButton.OnlyTells = LacksTickets;
        ShowWayToTickets();
        currentNumberLocation.Content = LocationNumberView.NameOf(Stage);
        stageGO.GameObject.SetActive(RoguelikeManager.IsAnyStageActive);
        ShowRace();
    }

    /// <summary>Nothing is given up or paid before it is sure that the run can begin.</summary>
    public void StartMode()
    {
        if (!_gate.Pass() || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        if (LacksTickets)
        {
            PointToTickets();
            return;
        }
        RoguelikeManager.ResetMission();
        RoguelikeManager.ResetProgress();
        Saved.Tickets -= GetPrice();
        PlayerDataManager.SaveAtOnce();
        RoguelikeModeWindow.LeaveForRun();
        RoguelikeManager.StartMode(Stage.locationNumber);
    }

    protected override void OnStarted()
    {
        startButton.Clicked.Add(StartMode);
        freeTicketButton.Clicked.Add(static () => RoguelikeModeWindow.Instance.OrNone()?.OpenTickets());
        stageGO.Clicked.Add(stages.Switch);
        collectionButton.Clicked.Add(ShowCollection);
        notificationCollection.SetActive(Store.WeaponPurchased.Value);
        raceButton.Clicked.Add(ShowRaceWindow);
        confirmationRaceButton.Clicked.Add(ShowRaceWindow);
    }

    private void ShowCollection()
    {
        UIManager.AvelibleWeapons();
        notificationCollection.SetActive(false);
        Store.WeaponPurchased.Value = false;
    }
}
