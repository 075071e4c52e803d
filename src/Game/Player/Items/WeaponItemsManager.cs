namespace Korvath;

/// <summary>The weapon slots and the weapon in hand.</summary>
public partial class WeaponItemsManager : Component
{
    public static WeaponItemsManager? Instance => SceneInstance<WeaponItemsManager>.Get();
}
