namespace Korvath;

/// <summary>The stages from which a run may start, side by side.</summary>
public class SelectStageView : Component
{
    public Rows<LocationNumberView> numberView;
    public RectTransform subRect;
    public float sizeOneStage = 300;
    public float maxSize = 1770;
    public UIAnimationContainer openAnimation;
    public UIAnimationContainer closeAnimation;
    [OnSameElement] public AlphaGroup canvasGroup;

    private LocationNumberView? currentLocation;

    public bool IsActive { get; private set; }

    public void Switch()
    {
        if (IsActive)
            Hide();
        else
            Show();
    }

    public void Show()
    {
        if (numberView.Count == 0)
            MakeTiles();
        foreach (var tile in numberView)
            tile.UpdateView();
        SetActive(true, openAnimation);
    }

    public void Hide() => SetActive(false, closeAnimation);

    protected override void OnCreated()
    {
        canvasGroup.Alpha = 0;
        canvasGroup.Interactable = canvasGroup.BlocksTouches = false;
    }

    private void SetActive(bool isActive, UIAnimationContainer motion)
    {
        IsActive = canvasGroup.Interactable = canvasGroup.BlocksTouches = isActive;
        motion.Animate(this);
    }

    private void MakeTiles()
    {
        var stages = RoguelikeManager.RoguelikeMissionData.jumpLocations.FindAll(RoguelikeManager.IsStageActive);
        numberView.Show(stages.Count, (tile, i) =>
        {
            tile.Init(stages[i]);
            tile.onSelect.Add(OnSelected);
        });
        subRect.Size = subRect.Size with { X = Math.Clamp(sizeOneStage * stages.Count, sizeOneStage, maxSize) + 20 };
    }

    private void OnSelected(LocationNumberView chosen)
    {
        if (currentLocation.OrNone() is { } before && before != chosen)
            before.OnSelected(false);
        currentLocation = chosen;
    }
}
