namespace Korvath;

/// <summary>A unit as the one who sent something on its way, for this life: afterwards its body serves another one, and what it sent comes from where it was last.</summary>
public sealed class Sender(Unit unit)
{
    private Unit? _unit = unit;
    private Vector3 _place;

    /// <summary>None once its life is over.</summary>
    public Unit? Unit => _unit;

    public Vector3 Place => _unit?.Transform.Position ?? _place;

    /// <summary>Who is behind a hit by this thing: a part of his own, or something that he sent. None for what hurts by itself.</summary>
    public static Sender? Of(GameObject attacker) => attacker.GetComponentAbove<Unit>()?.Sender ?? attacker.GetComponent<ISent>()?.Sender;

    internal void End() => (_place, _unit) = (Place, null);
}

/// <summary>It goes its way by itself and hurts, whatever has become of its unit. Hits name the thing as their attacker, and the thing names who sent it.</summary>
public interface ISent
{
    Sender? Sender { get; }
}
