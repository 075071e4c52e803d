namespace Engine.Scenes;

/// <summary>The last two places of something that moves in fixed steps. Pictures show it in between, or it would judder.</summary>
public sealed class StepTrail(Transform transform)
{
    private Vector3 _from = transform.Position;
    private Vector3 _to = transform.Position;
    private Quaternion _fromTurn = transform.Rotation;
    private Quaternion _toTurn = transform.Rotation;

    /// <summary>Only its place is smoothed: its turn is set anew in every frame.</summary>
    public bool TurnsFreely { get; init; }

    /// <summary>It was put elsewhere since the last step.</summary>
    public bool IsBroken => transform.Position != _to;

    /// <summary>After a fixed step.</summary>
    public void Step()
    {
        (_from, _fromTurn) = (_to, _toTurn);
        (_to, _toTurn) = (transform.Position, transform.Rotation);
    }

    /// <summary>After a teleport there is nothing in between.</summary>
    public void Restart()
    {
        Step();
        Step();
    }

    /// <summary>Leads from true places in the world to those in the picture, for the object and all below it.</summary>
    internal Matrix4x4 ToPicture()
    {
        if (IsBroken)
            return Matrix4x4.Identity;
        var drawn = Vector3.Lerp(_from, _to, Time.StepFraction);
        if (TurnsFreely || _fromTurn == _toTurn || transform.Rotation != _toTurn)
            return Matrix4x4.CreateTranslation(drawn - _to);
        var turn = Quaternion.Slerp(_fromTurn, _toTurn, Time.StepFraction) * Quaternion.Inverse(_toTurn);
        return Matrix4x4.CreateTranslation(-_to) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(drawn);
    }
}
