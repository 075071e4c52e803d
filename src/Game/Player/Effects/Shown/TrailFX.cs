using Engine.Rendering;

namespace Korvath.Effects;

/// <summary>A trail that begins where it is shown and fades by itself once hidden. That of a blade is a <see cref="Korvath.TrailFX"/>.</summary>
public class TrailFX : AbstractFX
{
    [OnSameElement] public TrailRenderer trailRenderer;

    public override void Show()
    {
        trailRenderer.Clear();
        trailRenderer.Emits = true;
    }

    public override void Hide() => trailRenderer.Emits = false;
}
