namespace Korvath;

/// <summary>Leads the player to the side from which a doorway is boarded up, and from there turns his eyes to it.</summary>
public class PlankLessonMark : Component
{
    private const float Front = 1.6f;
    private const float Doorway = 0.4f;
    private const float Arrived = 1.2f;

    /// <summary>Whoever comes in through the doorway has to leave it behind before he can turn round to it.</summary>
    private const float Inside = 1;

    private const float Gone = 3;

    private bool _isInFront;

    protected override void OnUpdate()
    {
        if (PlayerHealthController.Instance.OrNone() is not { } player || Transform.Parent is not { } doorway)
            return;
        var from = Vector3.Transform(player.Transform.Position - doorway.Position, Quaternion.Conjugate(doorway.Rotation));
        var distance = new Vector2(from.X, from.Z - Front).Length();
        _isInFront = _isInFront ? from.Z > Doorway && distance < Gone : distance < Arrived && from.Z > Inside;
        Transform.LocalPosition = Transform.LocalPosition with { Z = _isInFront ? Doorway : Front };
    }
}
