namespace Korvath;

public enum IKHelperType
{
    AimTarget = 0,
    AimRotator = 1,
    AimTransform = 2,
    BaseBone = 3,
    BaseBone2 = 4,
    AimBone = 5,
}

/// <summary>Marks a joint of a skin by its role in aiming.</summary>
public class IKHelper : Component
{
    public IKHelperType type;
}
