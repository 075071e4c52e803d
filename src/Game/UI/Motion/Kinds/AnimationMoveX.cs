namespace Korvath;

/// <summary>Spare: windows move their elements by <see cref="UIAnimationMoveX"/>. Moves an object sideways.</summary>
public class AnimationMoveX : UIAnimation
{
    [OnSameElement] public GameObject obj;

    protected override void Run(float startDelay)
    {
        var place = obj.Transform.LocalPosition;
        AppUtilities.AnimateLocalPosition(obj, place with { X = from }, place with { X = to }, animationTime, startDelay, easingType, true);
    }

    protected override void WriteStart() => obj.Transform.LocalPosition = obj.Transform.LocalPosition with { X = from };
}
