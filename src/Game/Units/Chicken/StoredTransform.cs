namespace GiantChicken;

/// <summary>Where a shard belongs within its egg.</summary>
public class StoredTransform(Transform transform, Vector3 position, Quaternion rotation)
{
    public Transform transform { get; } = transform;

    public Vector3 StoredPosition { get; } = position;

    public Quaternion StoredRotation { get; } = rotation;
}
