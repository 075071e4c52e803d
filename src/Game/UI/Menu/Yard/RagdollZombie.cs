using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Switches a zombie behind the main menu between walking and falling, and pushes what has fallen.</summary>
public class RagdollZombie : Component
{
    [OnSameElement] public RigidBody rootRB;
    public RigidBody spineRB;

    // What a tap hits while the zombie stands.
    public Collider bodyHitCollider;
    public Collider headHitCollider;

    [RunTime] public List<RigidBody> bonesRB = [];
    [RunTime] public List<BoxCollider> bonesColliders = [];
    [RunTime] public bool isRagdolled;

    private Animator? _anim;
    private NavigationAgent? _agent;

    /// <summary>Bones are marked as enemies: they are what a tap hits on a fallen one.</summary>
    public void InitializeBones()
    {
        bonesRB = GetComponentsBelow<RigidBody>();
        bonesColliders = GetComponentsBelow<BoxCollider>();
        foreach (var bone in bonesColliders)
            bone.GameObject.Tag = "Enemy";
        _anim = GetComponent<Animator>();
        _agent = GetComponent<NavigationAgent>();
    }

    public void SetKinematicBones(bool kinematic) => bonesRB.ForEach(bone => bone.IsKinematic = kinematic);

    public void SetColliderBones(bool enabled) => bonesColliders.ForEach(bone => bone.Enabled = enabled);

    public void RagdollEnable()
    {
        if (!isRagdolled)
            Switch(true);
    }

    public void RagdollDisable() => Switch(false);

    public void RagdollForce(Vector3 force)
    {
        spineRB.AddForce(force);
        bodyHitCollider.Enabled = false;
    }

    public void RagdollForce(float force, Vector3 position, float radius, float upwardsModifier)
    {
        spineRB.AddExplosion(force, position, radius, upwardsModifier);
        bodyHitCollider.Enabled = false;
    }

    private void Switch(bool falls)
    {
        isRagdolled = falls;
        SetKinematicBones(!falls);
        SetColliderBones(falls);
        bodyHitCollider.Enabled = headHitCollider.Enabled = !falls;
        rootRB.IsKinematic = true;
        if (_agent.Exists())
            _agent.Enabled = !falls;
        if (_anim.Exists())
            _anim.Enabled = !falls;
    }
}
