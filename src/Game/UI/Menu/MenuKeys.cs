using Engine.Input;

namespace Korvath;

/// <summary>Presses the menu's buttons from keyboard and gamepad.</summary>
public class MenuKeys : Component
{
    [OnSameElement] public MainMenuWindow menu;

    protected override void OnUpdate()
    {
        var bindings = ControlBindings.Current;
        if (bindings.back.WasPressed && UIManager.PressBack() || menu.IsTaken)
            return;
        if (bindings.back.WasPressed)
            menu.settingsButton.Click();
        else if (bindings.confirm.WasPressed && AbstractDialog.all.Count == 0 && !PadCursor.Takes(bindings.confirm))
            menu.playButton.Click();
        else if (bindings.signIn.WasPressed)
            menu.saveCloudButton.Click();
        else if (bindings.feedback.WasPressed)
            menu.ShowFeedback();
        else if (bindings.exit.WasPressed)
            UIManager.PopupWindow("EXIT", MultiLanguages.ARE_YOU_SURE, "YES", "NO", menu.ExitGame, null); // who points at the button means it, a key is easily hit
    }
}
