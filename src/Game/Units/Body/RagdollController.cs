using Engine.Physics;

namespace Korvath;

/// <summary>Lets the bones of a skin fall, pushed by the killing hit, and puts them back for the next life.</summary>
public class RagdollController : Component
{
    private const float PushShare = 0.5f;
    private const float OwnPushShare = 0.1f;
    private const float SpinDampingOfShot = 3;

    /// <summary>Radians a second.</summary>
    private const float TipOfThings = 2;

    /// <summary>How fast who falls on his side tips over, in metres a second for each metre above the height at which he turns; his feet go the other way.</summary>
    private const float TipToSide = 9;
    private const float TurningHeight = 0.3f;

    /// <summary>Metres; whoever is taller tips over no faster.</summary>
    private const float Tall = 1.7f;

    /// <summary>What is left of a head that was shot off; the neck hides it.</summary>
    private const float HeadLeft = 0.05f;

    /// <summary>Seconds between two looks for limbs that hang in a wall, and the number of looks.</summary>
    private const float LookTime = 0.25f;
    private const int Looks = 8;

    private static readonly string[] _excludeTags = ["Equipment"];

    /// <summary>Loose flesh hangs still on a body that falls.</summary>
    public bool disableJiggleWhenRagdoll;

    /// <summary>A deadly shot into the head takes it off.</summary>
    public bool losesHead;

    /// <summary>On four legs, he would stay on his belly with his head up: he tips over to a side, whichever way he was pushed.</summary>
    public bool fallsOnSide;

    // Built once in the skin's template; copies take them over.
    [Authored] private List<TransformItem> _restPoses = [];
    [Authored] private List<Joint> _jointList = [];
    [Authored] private List<RigidBody> _rigidbodyList = [];
    [Authored] private List<Collider> _colliderList = [];
    [Authored] private List<Sway> _jiggleList = [];
    [Authored] private bool _initialized;

    private Animator? _animCache;
    private bool _isRagdolled;

    /// <summary>The joint nearest to the last shot, where blood of a headshot comes from.</summary>
    public Transform? Head => _jointList.Count > 0 ? _jointList[0].Transform : null;

    /// <summary>Its bones fall or lie.</summary>
    public bool IsLimp => _isRagdolled;

    private Animator? Animator => _animCache.OrNone() ?? (_animCache = GetComponentAbove<Animator>(withHidden: true));

    /// <summary>On the skin's template.</summary>
    public void Init()
    {
        if (!_initialized)
            InitOnEditor();
    }

    /// <summary>Finds the bones and how they rest.</summary>
    public void InitOnEditor()
    {
        _rigidbodyList = GetComponentsBelow<RigidBody>(withHidden: true);
        _rigidbodyList.RemoveAll(body => _excludeTags.Contains(body.GameObject.Tag));
        _jiggleList = GetComponentsBelow<Sway>(withHidden: true);
        _jointList = GetComponentsBelow<Joint>(withHidden: true);
        _colliderList = _rigidbodyList.SelectMany(body => body.GameObject.GetComponents<Collider>()).ToList();
        _restPoses = _rigidbodyList.Select(body => body.Transform).Union(_jiggleList.Select(sway => sway.Transform)).Select(bone => new TransformItem(bone)).ToList();
        // Only the heaviest bone looks out for walls, and holds the others back. If each did, twenty bodies that are thrown at once would cost 20 ms a frame.
        var heaviest = _rigidbodyList.MaxBy(static body => body.Mass);
        foreach (var body in _rigidbodyList)
            body.IsContinuous = body == heaviest;
        _initialized = true;
        if (_rigidbodyList.Count == 0)
            Log.Info($"Rigidbody non init on editor {Name}", this);
    }

    /// <summary>The second call of a death does nothing.</summary>
    public void ActivateRagdoll(DamageImpact? impact)
    {
        if (!_initialized || _isRagdolled || _rigidbodyList.Count == 0)
            return;
        SwitchAnimator(false);
        SetKinematic(false);
        SetColliders(true);
        SetJiggle(!disableJiggleWhenRagdoll);
        SetGravity(true);
        TipLooseThings();
        _isRagdolled = true;
        StartRoutine(FreeLimbs());
        if (impact is null)
            return;
        if (impact.hitPointPosition == Vector3.Zero)
            MeleeRagdoll(impact.damageForce);
        else
            ShootRagdoll(impact);
    }

    /// <summary>A body just let go keeps its way and tips over, the head fastest: by itself it would sink into its knees where it stood.</summary>
    /// <param name="tip">Metres a second for each metre above the ground.</param>
    public void Topple(Vector3 motion, Vector3 tip)
    {
        if (fallsOnSide)
        {
            tip = Transform.Right * (Vector3.Dot(tip, Transform.Right) < 0 ? -TipToSide : TipToSide);
            motion -= tip * TurningHeight;
        }
        foreach (var body in _rigidbodyList)
            body.AddVelocity(motion + tip * Math.Clamp(body.Transform.Position.Y - Transform.Position.Y, 0, Tall));
    }

    public void DisableRagdoll()
    {
        if (!_initialized || !_isRagdolled)
            return;
        SetKinematic(true);
        SetColliders(false);
        ResetRagdollBones();
        SetJiggle(true);
        SwitchAnimator(true);
        _isRagdolled = false;
    }

    /// <summary>Pushes the whole body.</summary>
    public void MeleeRagdoll(Vector3 force)
    {
        foreach (var body in _rigidbodyList)
            body.AddForce(force * OwnPushShare);
    }

    /// <summary>Pushes one or two bones where they were hit.</summary>
    public void ShootRagdoll(DamageImpact impact)
    {
        SortJointList(impact.hitPointPosition);
        if (impact.headshot && losesHead)
            TakeHeadOff();
        var pushed = Chance.Range(1, 3);
        for (var i = 0; i < _jointList.Count; i++)
        {
            var bone = _jointList[i].Body!;
            bone.SpinDamping = SpinDampingOfShot;
            if (i >= pushed)
                continue;
            _jointList[i].ConnectedBody.OrNone()?.AddForceAt(impact.damageForce * PushShare, impact.hitPointPosition);
            bone.AddForceAt(impact.damageForce * OwnPushShare, impact.hitPointPosition);
        }
    }

    /// <summary>The nearest first; equally near ones keep their order.</summary>
    public void SortJointList(Vector3 hitPoint)
    {
        for (var sorted = 1; sorted < _jointList.Count; sorted++)
            for (var i = sorted; i > 0 && Distance(i - 1) > Distance(i); i--)
                (_jointList[i - 1], _jointList[i]) = (_jointList[i], _jointList[i - 1]);

        float Distance(int joint) => Vector3.DistanceSquared(_jointList[joint].Transform.Position, hitPoint);
    }

    public void ResetRagdollBones()
    {
        foreach (var pose in _restPoses)
            pose.Restore();
    }

    /// <summary>A body that is let go or caught stands still first.</summary>
    public void SetKinematic(bool isKinematic)
    {
        foreach (var body in _rigidbodyList)
        {
            body.Velocity = body.Spin = Vector3.Zero;
            body.IsKinematic = isKinematic;
        }
    }

    public void SetColliders(bool isOn)
    {
        foreach (var collider in _colliderList)
            collider.Enabled = isOn;
    }

    public void SetJiggle(bool isOn)
    {
        foreach (var sway in _jiggleList)
            sway.Enabled = isOn;
    }

    public void SetGravity(bool isOn)
    {
        foreach (var body in _rigidbodyList)
            body.UsesGravity = isOn;
    }

    /// <summary>A hand or foot that was thrown into a wall, or behind a board on it, lets go: the whole body would hang from it.</summary>
    private IEnumerator<Wait> FreeLimbs()
    {
        var trunk = _rigidbodyList.Find(static body => body.IsContinuous)!.Transform;
        for (var look = 0; look < Looks && _isRagdolled; look++)
        {
            yield return Wait.Seconds(LookTime);
            foreach (var collider in _colliderList)
                if (collider.Enabled && collider.Transform.Point(collider.Center) is var limb && limb.Y > trunk.Position.Y && Physics.IsBlocked(trunk.Position, limb, GameLayers.Solid))
                    collider.Enabled = false;
        }
    }

    /// <summary>Tips over what the unit carried before it: the thing would stand there upright without it.</summary>
    private void TipLooseThings()
    {
        for (var i = 1; i < _rigidbodyList.Count; i++)
            if (!_rigidbodyList[i].GetComponent<Joint>().Exists())
                _rigidbodyList[i].Spin = _rigidbodyList[i].Transform.Right * TipOfThings;
    }

    private void TakeHeadOff()
    {
        foreach (var marker in GetComponentsBelow<ModifierTargetObject>())
            if (marker.nameId == ModifierTargetObject.HeadJoint)
                marker.Transform.LocalScale = new Vector3(HeadLeft);
    }

    private void SwitchAnimator(bool isOn)
    {
        if (Animator.Exists())
            Animator.Enabled = isOn;
    }

    [Record]
    private class TransformItem
    {
        [Optional] public Transform? bone;
        public Vector3 localPosition;
        public Quaternion localRotation;
        public Vector3 localScale;

        public TransformItem() { }

        public TransformItem(Transform bone) =>
            (this.bone, localPosition, localRotation, localScale) = (bone, bone.LocalPosition, bone.LocalRotation, bone.LocalScale);

        public void Restore()
        {
            if (!bone.Exists())
                return;
            (bone.LocalPosition, bone.LocalRotation, bone.LocalScale) = (localPosition, localRotation, localScale);
        }
    }
}
