using Engine.Input;

namespace Korvath;

/// <summary>Presses the menu's buttons from keyboard and gamepad.</summary>
public class MenuKeys : Component
{
    public ControlBindings bindings;
    public Button playButton;

    protected override void OnUpdate()
    {
        if (bindings.back.WasPressed)
            UIManager.PressBack();
        else if (AbstractDialog.all.Count == 0 && (Keys.WasPressed(Key.Enter) || Keys.WasPressed(Key.PadA) && !PadCursor.IsShown))
            playButton.Click();
    }
}
