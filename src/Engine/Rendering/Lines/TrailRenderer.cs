using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A ribbon that its object draws behind itself and that fades after a while.</summary>
public sealed class TrailRenderer : Renderer
{
    [Authored] private float life = 0.5f;
    [Authored] private float startWidth = 0.1f;
    [Authored] private float endWidth;
    [Authored] private Vector4 startColour = Vector4.One;
    [Authored] private Vector4 endColour = new(1, 1, 1, 0);
    [Authored] private bool emits = true;

    /// <summary>Off, nothing is added and what is drawn fades by itself.</summary>
    public bool Emits
    {
        get => emits;
        set => emits = value;
    }

    /// <summary>Seconds until a piece of the trail is gone.</summary>
    public float Life
    {
        get => life;
        set => life = float.IsFinite(value) && value >= 0 ? value : life;
    }

    public float StartWidth
    {
        get => startWidth;
        set => startWidth = float.IsFinite(value) && value >= 0 ? value : startWidth;
    }

    public float EndWidth
    {
        get => endWidth;
        set => endWidth = float.IsFinite(value) && value >= 0 ? value : endWidth;
    }

    public Vector4 StartColour
    {
        get => startColour;
        set => startColour = value;
    }

    public Vector4 EndColour
    {
        get => endColour;
        set => endColour = value;
    }

    public override Box LocalBounds => Box.Empty;

    /// <summary>Takes the whole trail away at once.</summary>
    public void Clear() { }
}
