using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Gives the joints of a figure what they need to fall as a ragdoll: a body, a box around their solids, and a tie to the body above if they don't fall loose.
/// Until the code lets them go they are kinematic and their boxes are off.</summary>
internal static class RagdollBone
{
    private const float LeastSize = 0.03f;
    private const float Damping = 0.2f;
    private const float SpinDamping = 1.5f;

    /// <summary>The joint's body, or the one above if it has none of its own.</summary>
    public static RigidBody? Equip(GameObject joint, ModelNode node, RigidBody? above, int layer)
    {
        if (node.Sway > 0)
            joint.AddComponent<Sway>().Strength = node.Sway;
        if (node.Body <= 0 || node.Bounds.IsEmpty)
            return above;

        joint.Layer = layer;
        var body = joint.AddComponent<RigidBody>();
        (body.Mass, body.IsKinematic, body.IsContinuous) = (node.Body, true, true);
        (body.Damping, body.SpinDamping) = (Damping, SpinDamping);
        var box = joint.AddComponent<BoxCollider>();
        (box.Center, box.Size, box.Enabled) = (node.Bounds.Center, Vector3.Max(node.Bounds.Size, new Vector3(LeastSize)), false);
        if (above is not null && !node.IsLoose)
            Tie(joint, node, above);
        return body;
    }

    private static void Tie(GameObject joint, ModelNode node, RigidBody above)
    {
        var tie = joint.AddComponent<Joint>();
        tie.ConnectedBody = above;
        tie.Axis = node.Bounds.Center.LengthSquared() > 1e-4f ? Vector3.Normalize(node.Bounds.Center) : Vector3.UnitY;
        (tie.Swing, tie.Twist) = (node.Bend.X, node.Bend.Y);
    }
}
