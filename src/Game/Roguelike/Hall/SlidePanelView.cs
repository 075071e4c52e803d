namespace Korvath;

/// <summary>A panel that waits behind the edge of the screen until its arrow is pressed.</summary>
public class SlidePanelView : Component
{
    public readonly BindableEvent<bool> OnActiveChange = new();

    public Button clickButton;
    public RectTransform arrow;
    public RectTransform root;
    public float duration = 0.45f;

    private float _closed;

    public bool isOpen { get; private set; }

    public void ClickButton()
    {
        isOpen = !isOpen;
        MainSoundManager.Instance.OrNone()?.PlayUISound(isOpen ? SoundKeys.ROGUELIKE_WEAPON_LOOT_PANEL_OPEN : SoundKeys.ROGUELIKE_WEAPON_LOOT_PANEL_CLOSE);
        StopAllRoutines();
        Tween.CancelAll(root.GameObject);
        var (from, to) = (root.AnchoredPosition.X, isOpen ? _closed - root.Width : _closed);
        Tween.Value(root.GameObject, from, to, duration, x => root.AnchoredPosition = new Vector2(x, root.AnchoredPosition.Y)).Ease(EasingType.easeInOutSine);
        Tween.Value(root.GameObject, arrow.LocalAngles.Z, isOpen ? 180 : 0, duration, angle => arrow.LocalAngles = new Vector3(0, 0, angle)).Ease(EasingType.easeInOutSine);
        OnActiveChange.Raise(isOpen);
    }

    protected override void OnStarted()
    {
        _closed = root.AnchoredPosition.X;
        clickButton.Clicked.Add(() => PadCursor.StayOn(clickButton));
        clickButton.Clicked.Add(ClickButton);
        if (TutorialManager.Instance.OrNone()?.IsActiveNow<RoguelikeTutorial_Part1>() == true)
            ClickButton();
    }
}
