using System.Globalization;

namespace Korvath;

/// <summary>The portals that bring the player back after a death, with a way to buy more.</summary>
public class PortalsCountView : AbstractView
{
    private const float _maxTime = 0.5f;

    /// <summary>Shown and hidden with the view.</summary>
    public GameObject _root;

    public Text countText;
    public Vector4 normalColor = Vector4.One;
    public Vector4 lowColor = new(1, 0.3f, 0.2f, 1);
    [Optional] public Button shopButton;

    /// <summary>Rise beside the number when it changes: "+2", "-1".</summary>
    [Optional] public Text addText;

    [Optional] public Text subText;

    /// <summary>Pulses when there is no portal to spend.</summary>
    public GameObject root;

    public float minScale = 1;
    public float maxScale = 1.3f;
    public float animationTime = 1.3f;
    [Optional] public TutorialObjectDisabler tutorialObjectDisabler;

    private readonly FollowedValue _portals;
    private int _prevCurCount = -1;
    private Pace _updates;

    public PortalsCountView() => _portals = new FollowedValue(this, static save => save.PortalsValue, _ => UpdateView(true));

    public static PortalsCountView? Instance => SceneInstance<PortalsCountView>.Get();

    public void UpdateView(bool animated)
    {
        var count = PlayerDataManager.Data.Portals;
        if (count == _prevCurCount)
            return;
        countText.Content = count.ToString(CultureInfo.InvariantCulture);
        countText.Colour = count < 1 ? lowColor : normalColor;
        if (animated)
            ShowChange(count - _prevCurCount);
        _prevCurCount = count;
    }

    public void AnimateNoPortals() => CounterPulse.Start(root, minScale, maxScale, animationTime);

    protected override void OnStarted()
    {
        shopButton.OrNone()?.Clicked.Add(OpenBank);
        UpdateView(false);
        _portals.Begin();
    }

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_maxTime) || !shopButton.Exists())
            return;
        shopButton.GameObject.SetActive(isShowingNow && ShopAccess.IsOpen(tutorialObjectDisabler)
            && TutorialManager.Instance.OrNone()?.IsActiveNow<PortalTutorial>() != true);
    }

    protected override void OnShow()
    {
        _root.SetActive(true);
        UpdateView(false);
    }

    protected override void OnHide() => _root.SetActive(false);

    protected override void OnDestroyed()
    {
        _portals.End();
        base.OnDestroyed();
    }

    private void ShowChange(int change)
    {
        if ((change >= 1 ? addText : subText).OrNone() is not { } text)
            return;
        text.Content = change >= 1 ? $"+{change}" : $"{change}";
        text.GetComponent<ObjectAnimationController>()?.Animate();
    }

    private static void OpenBank()
    {
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        hud.ShowPortals(); // a fight has put them away, and he wouldn't see that he has one now
        if (hud.OpenWindow(UIManager.BankWindow) is IPortalShop bank)
            bank.StartAtPortals();
    }
}

/// <summary>A shop that can open on its portals.</summary>
public interface IPortalShop
{
    void StartAtPortals();
}
