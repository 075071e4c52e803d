namespace Korvath;

/// <summary>Spare: windows move their elements by <see cref="UIAnimationMoveX"/> and its kind. Moves an object from one place to another.</summary>
public class AnimationMove : UIAnimation
{
    public Vector3 fromPos;
    public Vector3 toPos;
    [OnSameElement] public GameObject obj;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateLocalPosition(obj, fromPos, toPos, animationTime, delay + startDelay, easingType, true);

    protected override void WriteStart() => obj.Transform.LocalPosition = fromPos;
}
