using Engine.Input;

namespace Korvath;

/// <summary>A window's decisions, tabs and cards answer keys and gamepad too, while no other window lies over it.</summary>
public class WindowKeys : Component
{
    public Button confirmButton;
    [Optional] public Button declineButton;
    [Optional] public AbstractCategoryButtonsManager tabs;
    [Optional] public ScrollRectSnap cards;

    /// <summary>Seconds for which the answers must have been in view before it listens: who was still fighting when they came hasn't decided anything.</summary>
    public float patience;

    private float _time;
    private bool _isAside;

    /// <summary>The window in front is one of those.</summary>
    public static bool AnswerTopmost => AbstractDialog.all is [.., var topmost] && topmost.GetComponent<WindowKeys>().Exists();

    private bool IsTopmost => AbstractDialog.all is [.., var topmost] && topmost.GameObject == GameObject;

    protected override void OnUpdate()
    {
        _time = confirmButton.GameObject.IsActive ? _time + Time.RealDelta : 0;
        if (_time < patience || !IsTopmost || DeviceControls.Instance.OrNone()?.bindings is not { } bindings)
            return;
        if (bindings.confirm.WasPressed)
            confirmButton.Click();
        else if (bindings.decline.WasPressed)
            declineButton.OrNone()?.Click();
        else if (bindings.previousTab.WasPressed || bindings.nextTab.WasPressed)
            tabs.OrNone()?.Step(bindings.nextTab.WasPressed ? 1 : -1);
        else if (cards.Exists())
            Step(cards, Axes.Value("Horizontal") + (bindings.nextWeapon.IsHeld ? 1 : 0) - (bindings.previousWeapon.IsHeld ? 1 : 0));
    }

    /// <summary>One card for each push.</summary>
    private void Step(ScrollRectSnap row, float push)
    {
        var isAside = MathF.Abs(push) > 0.5f;
        if (isAside && !_isAside)
            row.Step(MathF.Sign(push));
        _isAside = isAside;
    }
}
