using Engine.Rendering;

namespace Korvath;

/// <summary>The parts of a weapon's model that the weapon works with.</summary>
public class WeaponComponents : Component
{
    public WeaponItemClass weaponClass = WeaponItemClass.Firearm;
    public SpawnPoints spawnPoints = new();
    public BulletsInMag bulletsInMag = new();
    public MuzzleFlash muzzleFlash = new();
    public LightFlash lightFlash = new();
    public SmokeSparks smokeAndSparks = new();
    public TrailFX trailFX = new();
    [Optional] public List<Renderer> currentMeshes = [];

    /// <summary>Where casings fly out and where pellets start.</summary>
    public class SpawnPoints
    {
        public List<Transform> casingSpawnPoints = [];
        [Optional] public Transform? bulletSpawnPoint;
    }

    /// <summary>The cartridges that can be seen in an open magazine.</summary>
    public class BulletsInMag
    {
        public List<GameObject> bulletObjs = [];
    }
}
