namespace Korvath;

/// <summary>Moves an object from one place to another.</summary>
public class AnimationMove : UIAnimation
{
    public Vector3 fromPos;
    public Vector3 toPos;
    [OnSameElement] public GameObject obj;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 1; run <= loopCount; run++)
            AppUtilities.AnimateLocalPosition(obj, fromPos, toPos, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => obj.Transform.LocalPosition = fromPos;
}
