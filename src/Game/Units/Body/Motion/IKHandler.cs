namespace Korvath;

/// <summary>Turns the aiming joint of units that shoot, once all joints of the aiming rig are found.</summary>
public class IKHandler : Component
{
    [RunTime] public Transform? baseBone;
    [RunTime] public Transform? baseBone2;
    [RunTime] public Transform? aimBone;
    [RunTime] public Transform? target;
    [RunTime] public Transform? aimRotator;
    [RunTime] public Transform? aimTransform;

    public bool initialized { get; private set; }

    /// <summary>Fills what is still empty from the marks on the skin.</summary>
    public void Init()
    {
        var helpers = GetComponentsBelow<IKHelper>();
        baseBone = baseBone.OrNone() ?? Find(IKHelperType.BaseBone);
        baseBone2 = baseBone2.OrNone() ?? Find(IKHelperType.BaseBone2);
        aimBone = aimBone.OrNone() ?? Find(IKHelperType.AimBone);
        target = target.OrNone() ?? Find(IKHelperType.AimTarget);
        aimRotator = aimRotator.OrNone() ?? Find(IKHelperType.AimRotator);
        aimTransform = aimTransform.OrNone() ?? Find(IKHelperType.AimTransform);
        initialized |= baseBone.Exists() && baseBone2.Exists() && aimBone.Exists() && target.Exists() && aimRotator.Exists() && aimTransform.Exists();

        Transform? Find(IKHelperType type) => helpers.Find(helper => helper.type == type)?.Transform;
    }

    public void SetRotation(Quaternion rotation)
    {
        if (initialized && aimRotator.Exists())
            aimRotator.LocalRotation = rotation;
    }

    /// <summary>For rigs that need no joints of their own.</summary>
    public void SetupHandAimIK() => initialized = true;

    /// <summary>Nothing yet: a weapon's recoil arrives here.</summary>
    public virtual void Recoil() { }

    protected override void OnStarted() => Init();
}
