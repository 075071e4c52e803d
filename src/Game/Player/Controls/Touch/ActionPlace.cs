using Engine.Input;

namespace Korvath;

/// <summary>Stands beside the button that the player has placed for his thumb: while no finger plays, it joins the other actions, where it hides no enemy.</summary>
public class ActionPlace : Component
{
    /// <summary>The row of the others.</summary>
    public RectTransform actions;

    /// <summary>Of the button's middle, above the lower edge.</summary>
    public float height;

    private FP_Button _button;
    private bool _isForThumb = true;

    protected override void OnCreated() => _button = GetComponent<FP_Button>()!;

    protected override void OnUpdate()
    {
        var isForThumb = InputSystem.LastUsed == DeviceKind.Touch;
        if (!isForThumb)
            Join();
        else if (!_isForThumb)
            _button.UpdateView();
        _isForThumb = isForThumb;
    }

    /// <summary>In each frame, since the layout places it anew when it shows.</summary>
    private void Join()
    {
        var width = actions.Size.X;
        var place = new Vector2(width > 0 ? -(width + this.Rect.Size.X) / 2 : 0, height);
        if (this.Rect.AnchoredPosition != place)
            this.Rect.AnchoredPosition = place;
    }
}
