namespace Korvath;

/// <summary>What the hub has to tell the player when he comes home.</summary>
public partial class GameGUIManager
{
    public void ShowWindows() { }
}
