using Engine.Rendering;
using Korvath;

namespace UniUnit;

/// <summary>An effect in up to eight pieces that sits on a unit's head, hands, sides and feet. They come back to it before it is used again.</summary>
public class AddedAndSetPositionAdditionalSkills : AbstractPoolObject
{
    private static readonly Vector3 InFist = new(-0.35f, 0, 0.025f);

    [Optional] public Transform? headFX;
    [Optional] public Transform? leftHandFX;
    [Optional] public Transform? rightHandFX;
    [Optional] public Transform? bodyFX;
    [Optional] public Transform? leftBodyFX;
    [Optional] public Transform? rightBodyFX;
    [Optional] public Transform? leftLegFX;
    [Optional] public Transform? rightLegFX;

    private readonly List<ModifierTargetObject> m_ModifierTargetObjects = [];
    private readonly List<UnitItemPlacement> m_UnitItemPlacements = [];
    private bool _isFastened;

    private IEnumerable<Transform> Pieces =>
        new[] { headFX, leftHandFX, rightHandFX, bodyFX, leftBodyFX, rightBodyFX, leftLegFX, rightLegFX }.Where(static piece => piece.Exists())!;

    public override void Despawn()
    {
        if (isActive)
            foreach (var piece in Pieces)
                Hang(piece, Transform, Vector3.Zero);
        _isFastened = false;
        base.Despawn();
    }

    /// <summary>The pieces are fastened as soon as the unit's body is there and seen.</summary>
    public override void SetParent(Transform? parent)
    {
        this.parent = parent;
        Transform.SetParent(parent.OrNone() ?? PoolManager.ActiveObjectsTransform);
    }

    public void Play()
    {
        foreach (var piece in Pieces)
            piece.GameObject.GetComponentBelow<ParticleSystem>()?.Play();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isFastened || !parent.Exists())
            return;
        parent.GameObject.GetComponentsBelow(m_ModifierTargetObjects);
        parent.GameObject.GetComponentsBelow(m_UnitItemPlacements);
        if (m_ModifierTargetObjects.Count + m_UnitItemPlacements.Count == 0)
            return;
        ChangePositionForFX();
        m_ModifierTargetObjects.Clear();
        m_UnitItemPlacements.Clear();
        _isFastened = true;
        Play();
    }

    private void ChangePositionForFX()
    {
        foreach (var marker in m_ModifierTargetObjects)
            if (marker.nameId == ModifierTargetObject.HeadJoint)
                DressBody(marker.Transform);
            else if (marker.nameId == ModifierTargetObject.RootJoint)
                DressFeet(marker.Transform);
        foreach (var point in m_UnitItemPlacements)
            if (point.placement == "LEFT_HAND")
                Hang(leftHandFX, point.Transform, leftHandFX is { Name: "left_fist_LeftHand" } ? InFist : Vector3.Zero);
            else if (point.placement == "RIGHT_HAND")
                Hang(rightHandFX, point.Transform, rightHandFX is { Name: "right_fist_RightHand" } ? InFist : Vector3.Zero);
    }

    private void DressBody(Transform head)
    {
        Hang(headFX, head.FindBelow("Hat_jnt"), new Vector3(0, 0.2f, 0));
        if (headFX.Exists())
            headFX.LocalAngles = new Vector3(-90, 0, 0);
        Hang(bodyFX, head.Parent, new Vector3(0, 0.1f, 0.3f));
        Hang(leftBodyFX, head.Parent?.Parent, new Vector3(-0.4f, 0, 0));
        Hang(rightBodyFX, head.Parent?.Parent, new Vector3(0.4f, 0, 0));
    }

    private void DressFeet(Transform root)
    {
        Hang(leftLegFX, root.FindBelow("Foot_Left"), Vector3.Zero);
        Hang(rightLegFX, root.FindBelow("Foot_Right"), Vector3.Zero);
    }

    /// <summary>It is as large as who wears it: one may still be growing, another's head is shot off.</summary>
    private static void Hang(Transform? piece, Transform? at, Vector3 place)
    {
        if (!piece.Exists() || !at.Exists())
            return;
        piece.SetParent(at);
        piece.LocalPosition = place;
        piece.LocalScale = Vector3.One;
    }
}
