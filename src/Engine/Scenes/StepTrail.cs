namespace Engine.Scenes;

/// <summary>Where something that moves in fixed steps stood before the last one. Pictures show it in between, or it would judder.</summary>
public sealed class StepTrail(Transform transform)
{
    private Vector3 _position = transform.Position;
    private Quaternion _rotation = transform.Rotation;

    /// <summary>Only its place is smoothed: its turn is set anew in every frame.</summary>
    public bool TurnsFreely { get; init; }

    /// <summary>Call before a fixed step moves it, and after a teleport: from here on it is drawn where it stands now.</summary>
    public void Begin()
    {
        _position = transform.Position;
        _rotation = transform.Rotation;
    }

    /// <summary>Leads from true places in the world to those in the picture, for the object and all below it.</summary>
    internal Matrix4x4 ToPicture()
    {
        var position = transform.Position;
        var rotation = transform.Rotation;
        var drawn = Vector3.Lerp(_position, position, Time.StepFraction);
        if (TurnsFreely || rotation == _rotation)
            return Matrix4x4.CreateTranslation(drawn - position);
        var turn = Quaternion.Slerp(_rotation, rotation, Time.StepFraction) * Quaternion.Inverse(rotation);
        return Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(drawn);
    }
}
