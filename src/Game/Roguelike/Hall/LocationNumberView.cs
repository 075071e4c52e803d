using System.Globalization;

namespace Korvath;

/// <summary>The tile of a stage. A press on it starts a run there.</summary>
public class LocationNumberView : Component
{
    public readonly BindableEvent<LocationNumberView> onSelect = new();

    public Text stageText;
    public Text rewardText;
    public Text priceText;
    public GameObject selected;
    public GameObject infoView;
    public GameObject locked;
    public Button descButton;
    [OnSameElement] public AlphaGroup canvasGroup;
    [OnSameElement] public Button clickButton;

    private JumpLocation _stage = new();

    private static Storage.StoredInt Chosen => PlayerLocalDataController.Instance.StartGameNumber;

    /// <summary>Stages are called by their price.</summary>
    public static string NameOf(JumpLocation stage) =>
        $"{Localization.Instance.GetTextByKey("STAGE")} {stage.price.ToString(CultureInfo.InvariantCulture)}";

    public void Init(JumpLocation stage)
    {
        _stage = stage;
        UpdateView();
    }

    public void UpdateView()
    {
        stageText.Content = NameOf(_stage);
        rewardText.Content = Localization.Fill(Localization.Instance.GetTextByKey("STAGE_REWARD"), _stage.rewardMult);
        priceText.Content = $"{Localization.Instance.GetTextByKey("STAGE_PRICE")} {_stage.price.ToString(CultureInfo.InvariantCulture)}";
        var isActive = RoguelikeManager.IsStageActive(_stage);
        infoView.SetActive(isActive);
        locked.SetActive(!isActive);
        canvasGroup.Interactable = isActive;
        canvasGroup.Alpha = isActive && PlayerDataManager.Data.RoguelikeData.Tickets < _stage.price ? ButtonItemCG.PaleAlpha : 1;
        selected.SetActive(_stage.locationNumber == Chosen.Value);
    }

    public void OnSelected(bool isSelected)
    {
        selected.SetActive(isSelected);
        if (!isSelected)
            return;
        Chosen.Value = _stage.locationNumber;
        onSelect.Raise(this);
    }

    protected override void OnStarted()
    {
        clickButton.Clicked.Add(StartMove);
        descButton.Clicked.Add(() => UIManager.DescriptionStageWindow(_stage));
    }

    private void StartMove()
    {
        OnSelected(true);
        if (RoguelikeModeWindow.Instance?.startMenu is not StartRoguelikeMenu menu)
            return;
        menu.UpdateView();
        menu.StartMode();
    }
}
