namespace Korvath;

/// <summary>Control buttons that come and go together.</summary>
public class ButtonsGroupView : CanvasGroupView
{
    private List<FP_Button> _buttons = [];

    protected override void OnCreated() => _buttons = GetComponentsBelow<FP_Button>(withHidden: true);

    protected override void OnShow()
    {
        base.OnShow();
        foreach (var button in _buttons)
            button.OrNone()?.Show();
    }

    protected override void OnHide()
    {
        base.OnHide();
        foreach (var button in _buttons)
            button.OrNone()?.Hide();
    }
}
