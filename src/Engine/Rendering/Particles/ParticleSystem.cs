using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>An effect of many small pictures or solids that live briefly.
/// Showing its object starts it anew, unless the content says otherwise.</summary>
public sealed class ParticleSystem : Component
{
    /// <summary>Running, or with living particles.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Running and allowed to emit.</summary>
    public bool IsEmitting => IsPlaying && Emits;

    /// <summary>Off, no new particles come while those in flight live on.</summary>
    public bool Emits { get; set; } = true;

    public bool Loops { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds from playing to the first particle.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds for which it emits, or of one round if it loops.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Seconds that a particle lives.</summary>
    public FloatRange Life { get; set; } = 1;

    /// <summary>Metres, the same along all axes. Reads the first axis.</summary>
    public FloatRange Size { get; set; } = 0.1f;

    /// <summary>Stretches particles along their own axes.</summary>
    public Vector3 SizeByAxis { get; set; } = Vector3.One;

    public ColourRange StartColour { get; set; } = Vector4.One;

    /// <summary>Multiplied with the start colour over each particle's life; none leaves it as it is.</summary>
    public ColourGradient? ColoursOverLife { get; set; }

    /// <summary>Scales the place from which particles come; x is its width.</summary>
    public Vector3 EmitterScale { get; set; } = Vector3.One;

    public Material? Material { get; set; }

    /// <summary>What the ribbons behind the particles are drawn with, if they have any.</summary>
    public Material? TrailMaterial { get; set; }

    public int ParticleCount => 0;

    public void Play() => IsPlaying = true;

    /// <summary>No new particles; living ones finish.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Takes all living particles away.</summary>
    public void Clear() { }

    /// <summary>One particle at a place in the world, turned; works whether or not the effect plays.</summary>
    public void Emit(Vector3 point, Quaternion rotation) { }

    protected internal override void OnEnabled() => Play();

    protected internal override void OnDisabled() => Stop();
}
