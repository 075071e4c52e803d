using Engine.Rendering;

namespace Korvath;

/// <summary>Gives an effect of blood the colour of whoever bleeds.</summary>
public class UnitBloodColorSetter : Component
{
    public List<ParticleSystem> mainParticles = [];
    [Optional] public ParticleSystem? splash;

    public void SetColor(Vector4 color, bool showSplash)
    {
        foreach (var particles in mainParticles)
            particles.StartColour = color;
        if (!splash.Exists())
            return;
        splash.GameObject.SetActive(showSplash);
        if (showSplash)
            splash.StartColour = color;
    }
}
