namespace Korvath;

/// <summary>How a weapon behaves. There is no 0: a weapon without a class is none of these.</summary>
public enum WeaponItemClass
{
    Firearm = 1,
    Flamethrower = 2,
    Melee = 3,
    Minigun = 4,
    Projectile = 5,
    Shotgun = 6,
    Throwing = 7,
}
