namespace Korvath;

/// <summary>Spare: windows move their elements by <see cref="UIAnimationMoveY"/> and its kind. Moves an object forward or back.</summary>
public class AnimationMoveZ : UIAnimation
{
    [OnSameElement] public GameObject obj;

    protected override void Run(float startDelay)
    {
        var place = obj.Transform.LocalPosition;
        AppUtilities.AnimateLocalPosition(obj, place with { Z = from }, place with { Z = to }, animationTime, startDelay, easingType, true);
    }

    protected override void WriteStart() => obj.Transform.LocalPosition = obj.Transform.LocalPosition with { Z = from };
}
