using Engine.Rendering;

namespace Korvath;

/// <summary>Turns a character's head towards the player, and his body too where the neck ends.</summary>
public class HeadLookAtCamera : Component
{
    private const float _checkMaxTime = 0.5f;

    public LookAtTransformItem head = new();
    public LookAtTransformItem body = new();

    private Transform? _cameraTransform;
    private Pace _checks;

    /// <summary>After the clips have posed the figure.</summary>
    protected override void OnLateUpdate()
    {
        if (_checks.IsDue(_checkMaxTime))
            _cameraTransform = Camera.Main.OrNone()?.Transform;
        if (!_cameraTransform.Exists())
            return;
        head.LookAt(_cameraTransform.Position);
        if (head.IsOutOfBounds)
            body.LookAt(_cameraTransform.Position);
    }

    /// <summary>A bone with the angles in which it can follow, in degrees.</summary>
    public class LookAtTransformItem
    {
        [Optional] public Transform? transform;
        /// <summary>Which axes follow.</summary>
        public Vector3 rotationMatrix = new(0, 1, 0);
        public float lerpSpeed = 2;
        public Vector3 offsetEulerAngle;
        public Vector3 lowestAngles = new(-45);
        public Vector3 highestAngles = new(45);

        private Vector3 _angles;
        private Quaternion? _turn;

        /// <summary>The target stands farther aside than the bone can turn.</summary>
        public bool IsOutOfBounds => Vector3.Clamp(_angles, lowestAngles, highestAngles) != _angles;

        public void LookAt(Vector3 target)
        {
            if (!transform.Exists())
                return;
            var way = target - transform.Position;
            var local = transform.Parent is { } parent ? parent.InverseDirection(way) : way;
            _angles = Signed(Turn.ToAngles(Turn.Towards(local)));
            var wanted = Vector3.Clamp(_angles * rotationMatrix, lowestAngles, highestAngles) + offsetEulerAngle;
            _turn = Quaternion.Slerp(_turn ?? transform.LocalRotation, Turn.FromAngles(wanted), Time.Share(lerpSpeed));
            transform.LocalRotation = _turn.Value;
        }

        private static Vector3 Signed(Vector3 angles) => new(Signed(angles.X), Signed(angles.Y), Signed(angles.Z));

        private static float Signed(float angle) => angle >= 180 ? angle - 360 : angle;
    }
}
