using Engine.Interface;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Where particles move on once they have begun.</summary>
internal enum ParticleSpace
{
    World,

    /// <summary>With their emitter.</summary>
    Local,
}

internal enum ParticleBlend
{
    Cover,

    /// <summary>Lightens what is behind.</summary>
    Add,

    /// <summary>Covers what is behind, and is as bright by night as by day.</summary>
    Glow,
}

/// <summary>How the particles of an effect begin, live and look. Content files write these fields as attributes.</summary>
internal sealed class ParticleSettings
{
    public FloatRange burst = 0;
    public float rate;
    public int max = 1000;
    public float delay;
    public float duration = 1;
    public bool loop;
    public bool playOnShow = true;

    public EmitterShape from = new(EmitterKind.Cone, Vector3.Zero, 10);
    public Vector3 fromScale = Vector3.One;
    public ParticleSpace space = ParticleSpace.World;

    public FloatRange life = 1;

    /// <summary>Metres a second; below 0 they fly towards the middle.</summary>
    public FloatRange speed = 1;
    public float gravity = 0;
    public float drag = 0;

    /// <summary>Degrees by which a picture leans at first.</summary>
    public FloatRange angle = new(0, 360);

    /// <summary>Degrees a second, to either side.</summary>
    public FloatRange spin = 0;

    public FloatRange size = 0.1f;
    public Vector3 stretch = Vector3.One;

    /// <summary>A flat picture stays on end however steeply one looks down at it, as a pillar of light does.</summary>
    public bool upright = false;

    /// <summary>The size at the end against the start.</summary>
    public float grow = 1;

    public ColourRange colour = Vector4.One;
    public ColourGradient? over;

    /// <summary>The share of the life after which a particle turns transparent.</summary>
    public float fade = 1;

    /// <summary>The picture of a flat particle, or the solid that it is.</summary>
    public Texture? sprite = null;
    public string solid = "";

    public ParticleBlend blend = ParticleBlend.Cover;

    /// <summary>In metres: a particle nearer to the eye looks no larger than from there. It would cover the view, and cost the most.</summary>
    public float nearest = 0;

    /// <summary>Seconds of flight that the ribbon behind a particle shows.</summary>
    public float trail = 0;

    public LayerMask meets = LayerMask.None;

    /// <summary>The share of its speed that it keeps; 0 ends it at its first touch.</summary>
    public float bounce = 0;

    public bool IsInWorld => space == ParticleSpace.World;

    /// <summary>Size and colour of a particle at its age, and how much of it is left: 1 until it fades.</summary>
    public (float Size, Vector4 Colour, float Left) LookOf(in Particle particle)
    {
        var share = particle.Age / particle.Life;
        return (particle.Size * (1 + (grow - 1) * share),
            over is null ? particle.Colour : particle.Colour * over.At(share),
            share <= fade ? 1 : (1 - share) / (1 - fade));
    }
}
