using Engine.Audio.Synthesis;

namespace Engine.Audio.Recipes;

/// <summary>One way in which a sound event can sound.</summary>
/// <param name="fingerprint">Alike for recipes that sound alike.</param>
internal abstract class Take(string fingerprint)
{
    private RenderedSound? _rendered;

    public string Fingerprint => fingerprint;

    /// <summary>In seconds.</summary>
    public abstract float Length { get; }

    /// <summary>Made of the same layers as one before it: only chance parts them.</summary>
    public virtual bool IsRepeated => false;

    /// <summary>The samples while they are in memory; another thread may bring them.</summary>
    public RenderedSound? Rendered
    {
        get => Volatile.Read(ref _rendered);
        set => Volatile.Write(ref _rendered, value);
    }

    public abstract RenderedSound Render();
}
