namespace Korvath;

/// <summary>Which steps of a reload are heard.</summary>
public enum WeaponReloadSoundType
{
    StandardMag = 1,
    Barrel = 2,
    FullReload = 3,
    MachineGun = 4,
    Shotgun = 5,
}
