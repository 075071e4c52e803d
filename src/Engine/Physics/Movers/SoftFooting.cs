namespace Engine.Physics;

/// <summary>Rounds off stairs and edges for whoever walks over them: he floats a few centimetres above the ground while it rises and falls in jerks.</summary>
internal sealed class SoftFooting
{
    private const float MostHover = 0.1f;

    /// <summary>Seconds over which the ground's rising and falling is evened out.</summary>
    private const float Evening = 0.1f;

    private const float Settling = 0.12f;

    private float _rise;

    /// <summary>How far the mover floats above the ground at present.</summary>
    public float Hover { get; set; }

    /// <summary>The new height above the ground after it has risen by so much.</summary>
    public float Follow(float groundRise, float seconds)
    {
        if (seconds <= 0)
            return Hover;
        var push = groundRise / seconds;
        _rise += (push - _rise) * Math.Min(1, seconds / Evening);
        var lift = _rise - push;
        Hover += lift * (lift > 0 ? 1 - Hover / MostHover : 1) * seconds;
        Hover = Math.Min(Hover, MostHover);
        Hover -= Hover * Math.Min(1, seconds / Settling);
        if (Hover < 0)
            (Hover, _rise) = (0, push);
        return Hover;
    }

    public void Reset() => Hover = _rise = 0;
}
