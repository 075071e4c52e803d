namespace Korvath;

/// <summary>Marks a point of a unit's skin by a name.</summary>
public class ModifierTargetObject : Component
{
    public const string HeadJoint = "HEAD_JNT";
    public const string HeadCollider = "HEAD_COL";
    public const string SkinRoot = "SKIN_ROOT";
    public const string RootJoint = "ROOT_JNT";

    public string nameId = "";
}
