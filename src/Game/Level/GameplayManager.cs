namespace Korvath;

/// <summary>Leads the game scene: levels, missions, results and the way home.</summary>
public partial class GameplayManager : Component
{
    public static GameplayManager? Instance => SceneInstance<GameplayManager>.Get();
}
