using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

public enum LightKind
{
    Point,

    /// <summary>Shines along the object's forward direction everywhere; the first enabled one counts.</summary>
    Sun,
}

/// <summary>A lamp, or the scene's one sun.</summary>
public sealed class Light : Component
{
    /// <summary>How much brighter a lamp is than a sun of the same strength.</summary>
    private const float LampPower = 1.3f;

    [Authored] private LightKind kind;
    [Authored] private Vector4 colour = Vector4.One;
    [Authored] private float strength = 1;
    [Authored] private float range = 8;
    [Authored] private bool makesShadows = true;
    [Authored] private float shareWithoutShadows = 1;

    /// <summary>The one that counts, or none.</summary>
    public static Light? Sun
    {
        get
        {
            var all = Host.Current.Scenes.Index.All(typeof(Light));
            for (var i = 0; i < all.Count; i++)
                if (all[i] is Light { Kind: LightKind.Sun, Enabled: true, IsDoomed: false } sun)
                    return sun;
            return null;
        }
    }

    public LightKind Kind
    {
        get => kind;
        set => kind = value;
    }

    public Vector4 Colour
    {
        get => colour;
        set => colour = value;
    }

    /// <summary>1 is normal, 0 dark.</summary>
    public float Strength
    {
        get => strength;
        set => strength = float.IsFinite(value) ? Math.Max(0, value) : strength;
    }

    /// <summary>How much of a lamp is there yet, 0 to 1: it can rise or sink while something else lets it flicker.</summary>
    public float Presence { get; set; } = 1;

    /// <summary>Colour and strength of a lamp, for the shader.</summary>
    internal Vector4 Shine => Tone.ToLight(colour) * (strength * Presence * LampPower);

    /// <summary>Of a sun: a weak moon does without, which spares the card a picture.</summary>
    public bool MakesShadows => makesShadows;

    /// <summary>Of a sun that falls through holes of a roof: so much of it is left at a picture quality without shadows, where nothing else keeps it out.</summary>
    public float ShareWithoutShadows => shareWithoutShadows;

    /// <summary>How far a point light reaches, in metres.</summary>
    public float Range
    {
        get => range;
        set => range = float.IsFinite(value) ? Math.Max(0, value) : range;
    }
}
