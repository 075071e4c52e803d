namespace Korvath;

/// <summary>Magazine and reserve beside the fire button; in the hub with a way to the quick shop.</summary>
public class AmmoCountView : CanvasGroupView
{
    private const int FewInMagazine = 10;
    private const float _maxTime = 0.5f;

    public Text ammoText;
    public Vector4 normalAmmoColor = Vector4.One;
    public Vector4 lowAmmoColor = new(1, 0.3f, 0.2f, 1);
    [Optional] public Button fastShopButton;

    /// <summary>Shines on the way to the quick shop while the player has no medkit, but money for one.</summary>
    [Optional] public GameObject medkitGlow;

    /// <summary>Pulses when an empty weapon is fired.</summary>
    public GameObject root;

    public float minScale = 1;
    public float maxScale = 1.3f;
    public float animationTime = 1.3f;
    [Optional] public TutorialObjectDisabler tutorialObjectDisabler;

    private (int InMagazine, int InPack, bool IsMelee) _shown = (-1, -1, false);
    private Pace _updates;

    public static AmmoCountView? Instance => SceneInstance<AmmoCountView>.Get();

    private static bool NeedsMedkit => Inventory.Instance.OrNone()?.GetItemDataByItemID(MedkitItemData.FirstAidKit) is { } medkit
        && medkit.GetCount() == 0 && PlayerDataManager.Data.Money >= medkit.priceItem;

    public void UpdateView(int ammoInMagCount, int ammoInPackCount, bool isMelee)
    {
        if (_shown == (ammoInMagCount, ammoInPackCount, isMelee))
            return;
        _shown = (ammoInMagCount, ammoInPackCount, isMelee);
        ammoText.Content = AmmoText(ammoInMagCount, ammoInPackCount, isMelee);
        var isLow = !isMelee && ammoInPackCount == 0 && ammoInMagCount < FewInMagazine;
        ammoText.Colour = isLow ? lowAmmoColor : normalAmmoColor;
    }

    public void AnimateNoAmmo() => CounterPulse.Start(root, minScale, maxScale, animationTime);

    protected override void OnStarted() => fastShopButton.OrNone()?.Clicked.Add(OpenFastShop);

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_maxTime) || !fastShopButton.Exists())
            return;
        fastShopButton.GameObject.SetActive(GameplayManager.IsPlayerOnBase() && ShopAccess.IsOpen(tutorialObjectDisabler));
        medkitGlow.OrNone()?.SetActive(NeedsMedkit);
    }

    private static string AmmoText(int inMagazine, int inPack, bool isMelee)
    {
        if (isMelee)
            return "--";
        if (inMagazine >= Magazine.Endless)
            return "∞";
        return $"{inMagazine}/{(inPack >= Magazine.Endless ? "∞" : inPack)}";
    }

    private static void OpenFastShop()
    {
        GameGUIManager.Instance.OrNone()?.OpenWindow(UIManager.FastShopWindow);
        TutorialManager.Instance.OrNone()?.NextStage<FastShopTutorial>(FastShopTutorial.Stage.Button);
    }
}
