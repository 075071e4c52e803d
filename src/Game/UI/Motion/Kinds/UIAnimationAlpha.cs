/*
 * Animate starts its fades itself, since the inherited Run is empty here; the base call only notes
 * that it played.
 */
namespace Korvath;

/// <summary>Fades a graphic, a group or both.</summary>
public class UIAnimationAlpha : UIAnimation
{
    [Optional, OnSameElement] public Graphic maskableGraphic;
    [Optional, OnSameElement] public AlphaGroup cg;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        // Raised once per call, however many runs follow.
        SendAnimationStarted();
        // Two runs with both targets present hand over the end callback four times.
        for (var run = 0; run < loopCount; run++)
        {
            if (maskableGraphic.Exists())
                AppUtilities.AnimateAlpha(maskableGraphic, from, to, animationTime, delay * run, easingType, true, SendAnimationEnded);
            if (cg.Exists())
                AppUtilities.AnimateAlpha(cg, from, to, animationTime, delay * run, easingType, true, SendAnimationEnded);
        }
    }

    protected override void WriteStart()
    {
        if (maskableGraphic.Exists())
            maskableGraphic.Colour = maskableGraphic.Colour with { W = from };
        if (cg.Exists())
            cg.Alpha = from;
    }
}
