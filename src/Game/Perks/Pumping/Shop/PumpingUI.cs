namespace Korvath;

/// <summary>One step of a lasting upgrade. It opens when the one before it is full.</summary>
public class PumpingUI : Component
{
    /// <summary>The first upgrade's element, at which the tutorial about perks points.</summary>
    public const string IdOfFirst = "PumpingButton";

    private const float PaleAlpha = 0.7f;
    private const float PaleArrowAlpha = 0.5f;

    public readonly BindableEvent<PumpingUI> OnSelect = new();

    [OnSameElement] public Button button;
    public Image icon;
    public Text countText;
    public GameObject selected;

    /// <summary>Seen around a full step.</summary>
    public GameObject full;
    public GameObject activeGO;
    public Image iconPumpingIndex;

    /// <summary>The first for a single step, the others for the first, second and third of a row.</summary>
    [SpriteKey] public List<string> pumpingIndexSprite = [];
    public AlphaGroup arrow;
    public AlphaGroup canvasGroup;
    public UIAnimationContainer buyAnimation;

    private bool isActive;

    public AbstractGroupPumping GroupPumping { get; private set; } = null!;
    public AbstractPumping Pumping { get; private set; } = null!;

    private int Place => GroupPumping.pumpings.IndexOf(Pumping);

    public void Init(AbstractGroupPumping group, AbstractPumping step)
    {
        (GroupPumping, Pumping) = (group, step);
        icon.SpriteName = step.spriteName;
        iconPumpingIndex.SpriteName = IndexSprite(group, step, pumpingIndexSprite);
        arrow.GameObject.SetActive(Place > 0);
        if (group is StartUltGroupPumping)
            GameObject.AddComponent<CanvasObject>().nameId = IdOfFirst;
        UpdatePumping();
    }

    public static string IndexSprite(AbstractGroupPumping group, AbstractPumping step, List<string> sprites) =>
        sprites.ElementAtOrDefault(group.pumpings.Count < 2 ? 0 : group.pumpings.IndexOf(step) + 1) ?? "";

    public void UpdatePumping()
    {
        countText.Content = $"{Pumping.CurrentLevelPumping}/{Pumping.countMaxLevelPumping}";
        isActive |= Place == 0 || GroupPumping.pumpings[Place - 1].IsMaxUpgrade;
        activeGO.SetActive(isActive);
        full.SetActive(Pumping.IsMaxUpgrade);
        arrow.Alpha = isActive ? 1 : PaleArrowAlpha;
        canvasGroup.Alpha = isActive ? 1 : PaleAlpha;
        if (selected.ActiveSelf)
            buyAnimation.Animate(this);
    }

    public void OnDeselect() => selected.SetActive(false);

    protected override void OnStarted() => button.Clicked.Add(OnClick);

    private void OnClick()
    {
        if (!isActive)
            return;
        selected.SetActive(true);
        OnSelect.Raise(this);
    }
}
