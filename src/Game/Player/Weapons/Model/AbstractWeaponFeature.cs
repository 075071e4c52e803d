namespace Korvath;

/// <summary>Something mounted on a weapon, such as a laser sight.</summary>
public abstract class AbstractWeaponFeature : Component
{
    public abstract void Init(AbstractWeapon weapon);
}
