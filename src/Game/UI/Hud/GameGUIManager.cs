namespace Korvath;

/// <summary>The HUD of the game scene: buttons, counters, messages and the way to its windows.</summary>
public partial class GameGUIManager : Component
{
    public static GameGUIManager? Instance => SceneInstance<GameGUIManager>.Get();

    /// <summary>Tells the player of money that he has earned.</summary>
    public void ShowMoneyNotification(int amount) { }
}
