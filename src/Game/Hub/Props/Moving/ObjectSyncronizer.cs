namespace Korvath;

/// <summary>Spare: what goes along hangs on what carries it. Goes where another object goes without hanging on it.</summary>
public class ObjectSyncronizer : Component
{
    [Optional] public Transform? targetTransform;
    public bool syncPosition;
    public bool syncRotation;

    protected override void OnUpdate()
    {
        if (!targetTransform.Exists())
            return;
        if (syncPosition)
            Transform.Position = targetTransform.Position;
        if (syncRotation)
            Transform.Rotation = targetTransform.Rotation;
    }
}
