/*
 * Fades the optional group from opaque to clear in one second and plays the optional sparks in the
 * same call.
 */
namespace Korvath;

/// <summary>A flash with sparks.</summary>
public class AnimatedHighlightItemView : Component
{
    [Optional, OnSameElement] public AlphaGroup fxCg;
    [Optional] public AnimatedParticleItemView particleView;

    public void Show()
    {
        if (fxCg.Exists())
            AppUtilities.AnimateAlpha(fxCg, 1, 0, 1, 0, EasingType.linear, true);
        particleView.OrNone()?.Show();
    }
}
