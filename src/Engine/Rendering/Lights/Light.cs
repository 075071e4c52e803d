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
    public LightKind kind;
    public Vector4 colour = Vector4.One;
    public float strength = 1;

    /// <summary>How far a point light reaches, in metres.</summary>
    public float range = 8;
}
