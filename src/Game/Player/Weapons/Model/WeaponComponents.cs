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

    /// <summary>What a skin paints; all solids of the model if none are named.</summary>
    [Optional] public List<Renderer> currentMeshes = [];

    /// <summary>The projectile that is seen in the weapon while it is loaded, and those in its tubes, which empty one by one.</summary>
    [Optional] public List<GameObject> inHandProjectileParts = [];
    [Optional] public List<GameObject> inHandProjectileStaticParts = [];

    /// <summary>Comes to lie in the middle of the picture while aiming.</summary>
    [Optional] public Transform? sight;

    /// <summary>Shows the model in a skin. One without colours of its own chooses among those of the model.</summary>
    public void Paint(Material skin)
    {
        var (last, painted) = ((Texture?)null, skin);
        foreach (var mesh in currentMeshes)
        {
            if (!mesh.Exists() || (skin.Texture ?? mesh.SharedMaterial?.Texture) is not { } colours)
                continue;
            if (last != colours)
                (last, painted) = (colours, AppUtilities.GetMaterialFromDLC(new Material(skin) { Texture = colours }));
            mesh.SetMaterial(0, painted);
        }
    }

    /// <summary>Must come before the parts are hung on the bones of a frame.</summary>
    public void FindMeshes()
    {
        if (currentMeshes.Count == 0)
            currentMeshes = [.. GetComponentsBelow<ModelRenderer>(withHidden: true)];
    }

    /// <summary>What leaves the weapon wears its skin, in the colours of its own model.</summary>
    public void PaintLikeThis(GameObject released)
    {
        if (currentMeshes.Count == 0 || currentMeshes[0].OrNone()?.SharedMaterial is not { Texture: not null } skin)
            return;
        PaintedModel.Paint(released, skin);
    }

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
