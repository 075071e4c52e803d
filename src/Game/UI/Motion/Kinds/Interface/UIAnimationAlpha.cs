/*
 * The inherited Animate raises the start event and calls Run once per loop; each fade gets the end
 * event as its callback.
 */
namespace Korvath;

/// <summary>Fades a graphic, a group or both.</summary>
public class UIAnimationAlpha : UIAnimation
{
    [Optional, OnSameElement] public Graphic maskableGraphic;
    [Optional, OnSameElement] public AlphaGroup cg;

    protected override bool TellsStart => true;

    protected override void Run(float startDelay)
    {
        // With both targets present, one run hands over the end callback twice, once per fade.
        if (maskableGraphic.Exists())
            AppUtilities.AnimateAlpha(maskableGraphic, from, to, animationTime, startDelay, easingType, true, SendAnimationEnded);
        if (cg.Exists())
            AppUtilities.AnimateAlpha(cg, from, to, animationTime, startDelay, easingType, true, SendAnimationEnded);
    }

    protected override void WriteStart()
    {
        // W is the alpha; the other channels stay.
        if (maskableGraphic.Exists())
            maskableGraphic.Colour = maskableGraphic.Colour with { W = from };
        if (cg.Exists())
            cg.Alpha = from;
    }
}
