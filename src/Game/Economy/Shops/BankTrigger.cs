namespace Korvath;

/// <summary>The bank of the hub.</summary>
public partial class BankTrigger : Component
{
    public static BankTrigger? Instance => SceneInstance<BankTrigger>.Get();

    public void OpenWindow() => UIManager.BankWindow();
}
