namespace Korvath;

/// <summary>Lists what each key does, or each button of the gamepad.</summary>
public class KeysWindow : AbstractDialog
{
    public Button closeButton;

    protected override void OnStarted() => closeButton.Clicked.Add(static () => UIManager.CloseWindow("KeysWindow"));
}
