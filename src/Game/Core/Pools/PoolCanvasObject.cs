namespace Korvath;

/// <summary>Spare: no pooled thing belongs to a canvas. A pooled piece of interface: it becomes clear instead of being hidden, which would lay its canvas out anew each time.</summary>
public class PoolCanvasObject : AbstractPoolObject
{
    public AlphaGroup _canvasGroup;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        Transform.SetParent(PoolManager.ActiveObjectsTransform, keepWorld: false);
        Transform.Place(position, rotation);
        isActive = true;
        isReserv = false;
        _canvasGroup.Alpha = 1;
        RaiseOnSpawn();
    }

    public override void Despawn()
    {
        if (!isActive)
            return;
        Transform.SetParent(PoolManager.InactiveObjectsTransform, keepWorld: false);
        Rest();
        _canvasGroup.Alpha = 0;
        RaiseOnDespawn();
        EndFollowing();
    }
}
