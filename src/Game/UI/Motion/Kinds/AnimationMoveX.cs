namespace Korvath;

/// <summary>Moves an object sideways.</summary>
public class AnimationMoveX : UIAnimation
{
    [OnSameElement] public GameObject obj;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        var place = obj.Transform.LocalPosition;
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateLocalPosition(obj, place with { X = from }, place with { X = to }, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => obj.Transform.LocalPosition = obj.Transform.LocalPosition with { X = from };
}
