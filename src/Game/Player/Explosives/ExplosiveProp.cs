namespace Korvath;

/// <summary>A thing of a place that bursts once it is set off, and leaves a wreck where it stood.</summary>
public abstract class ExplosiveProp : Component
{
    /// <summary>The names of pools; without one of that name there is nothing to be seen.</summary>
    public string explosionPool = "";

    public float explosionRadius = 12.5f;
    public float explosionForce = 4000;
    public int damage = 100;

    [RunTime] public bool routineStarted;

    /// <summary>How its wreck lies.</summary>
    protected virtual (Vector3 Place, Quaternion Rotation) Wreck => (Transform.Position, Transform.Rotation);

    /// <summary>Whether a thing is one of these; if so, it is set off.</summary>
    public static bool TrySetOff(GameObject thing)
    {
        if (thing.Tag is not ("ExplosiveBarrel" or "GasTank"))
            return false;
        thing.GetComponentAbove<ExplosiveProp>()?.SetOff();
        return true;
    }

    /// <summary>The fuse burns from the next frame on. A second call changes nothing.</summary>
    public abstract void SetOff();

    protected void Burst(string wreckPool, bool isInMenu)
    {
        var place = Transform.Position;
        var wreck = Wreck;
        PoolManager.Spawn(wreckPool, wreck.Place, wreck.Rotation);
        new PropBlast(GameObject, isInMenu) { Radius = explosionRadius, Force = explosionForce, Damage = damage }.Burst();
        (PoolManager.Spawn(explosionPool, place, Quaternion.Identity) as ExplosionScript)?.ShowReach(explosionRadius);
        Destroy(GameObject);
    }
}
