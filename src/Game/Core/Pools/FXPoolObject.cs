namespace Korvath;

/// <summary>An effect that goes back to its pool by itself.</summary>
public class FXPoolObject : AbstractPoolObject
{
    public bool destructionByTime = true;
    public float timeDestory = 1;

    public bool HasTimeDestory => destructionByTime;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        if (destructionByTime)
            Despawn(timeDestory);
    }
}
