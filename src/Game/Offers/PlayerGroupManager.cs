namespace Korvath;

/// <summary>Sorts players by how they play and buy.</summary>
public partial class PlayerGroupManager : Component
{
    public static PlayerGroupManager? Instance => SceneInstance<PlayerGroupManager>.Get();

    public void UpdatePlayerLoyalityStats() { }
}
