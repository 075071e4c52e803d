namespace Korvath;

/// <summary>The player's health, armour, death and revival.</summary>
public partial class PlayerHealthController : Component
{
    public static PlayerHealthController? Instance => SceneInstance<PlayerHealthController>.Get();
}
