using Engine.Physics;

namespace Korvath;

/// <summary>Spare: no loose body needs it. Keeps a body from flying or spinning off too fast.</summary>
public class RigidBodyLimiter : Component
{
    [OnSameElement] public RigidBody rbody;

    /// <summary>For each axis.</summary>
    public float linearVelocityLimit = 100;
    public float angularVelocityLimit = 100;

    protected override void OnFixedUpdate()
    {
        rbody.Velocity = Clamp(rbody.Velocity, linearVelocityLimit);
        rbody.Spin = Clamp(rbody.Spin, angularVelocityLimit);
    }

    private static Vector3 Clamp(Vector3 value, float limit) => Vector3.Clamp(value, new Vector3(-limit), new Vector3(limit));
}
