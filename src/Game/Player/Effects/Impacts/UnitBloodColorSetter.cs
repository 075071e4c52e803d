using Engine.Rendering;

namespace Korvath;

/// <summary>Gives an effect of blood the colour of whoever bleeds.</summary>
public class UnitBloodColorSetter : Component
{
    private const float Dark = 0.62f;

    public List<ParticleSystem> mainParticles = [];
    [Optional] public ParticleSystem? splash;

    public void SetColor(Vector4 color, bool showSplash)
    {
        foreach (var particles in mainParticles)
            Tint(particles, color);
        if (!splash.Exists())
            return;
        splash.GameObject.SetActive(showSplash);
        if (showSplash)
            Tint(splash, color);
    }

    /// <summary>Fresh and dark drops, each effect as thin as it was authored.</summary>
    private static void Tint(ParticleSystem particles, Vector4 color)
    {
        var (from, to) = (particles.StartColour.From.W, particles.StartColour.To.W);
        particles.StartColour = new ColourRange(color with { W = from }, (color * Dark) with { W = to });
    }
}
