namespace Korvath;

/// <summary>What the player carries.</summary>
public partial class Inventory : Component
{
    public static Inventory? Instance => SceneInstance<Inventory>.Get();
}
