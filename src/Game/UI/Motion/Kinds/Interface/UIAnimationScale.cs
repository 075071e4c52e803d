/*
 * Scales an object on the axis that scaleType picks. The inherited Animate raises the start event
 * and calls Run per loop, and every branch passes on the end event.
 */
namespace Korvath;

/// <summary>Grows or shrinks, whole or along one axis.</summary>
public class UIAnimationScale : UIAnimation
{
    public ScaleType scaleType;
    [OnSameElement] public GameObject go;

    public enum ScaleType
    {
        XYZ = 0,
        X = 1,
        Y = 2,
        Z = 3,
    }

    protected override bool TellsStart => true;

    /// <summary>
    /// Reset cancels the tweens on this object, so it must be the one that Run scales.
    /// </summary>
    protected override GameObject Moved => go;

    /// <summary>
    /// The other axes are set to 1, not kept: X with from 0.5 gives (0.5, 1, 1).
    /// </summary>
    protected override void WriteStart() => go.Transform.LocalScale = scaleType switch
    {
        ScaleType.X => new Vector3(from, 1, 1),
        ScaleType.Y => new Vector3(1, from, 1),
        ScaleType.Z => new Vector3(1, 1, from),
        _ => new Vector3(from),
    };

    protected override void Run(float startDelay)
    {
        switch (scaleType)
        {
            case ScaleType.X:
                AppUtilities.AnimateScaleX(go, from, to, animationTime, startDelay, easingType, SendAnimationEnded);
                break;
            case ScaleType.Y:
                AppUtilities.AnimateScaleY(go, from, to, animationTime, startDelay, easingType, SendAnimationEnded);
                break;
            case ScaleType.Z:
                AppUtilities.AnimateScaleZ(go, from, to, animationTime, startDelay, easingType, SendAnimationEnded);
                break;
            // Takes XYZ and any undefined value, as WriteStart does.
            default:
                AppUtilities.AnimateScale(go, from, to, animationTime, startDelay, easingType, true, SendAnimationEnded);
                break;
        }
    }
}
