namespace Engine.Physics;

/// <summary>Two colliders that overlap or touch, the older one first.</summary>
internal sealed class Pair
{
    private int _firstArrival;
    private int _secondArrival;

    public long Key { get; private set; }

    public Collider First { get; private set; } = null!;

    public Collider Second { get; private set; } = null!;

    /// <summary>Each side hears of the end only if it has heard of the beginning.</summary>
    public bool FirstKnows { get; set; }

    public bool SecondKnows { get; set; }

    /// <summary>Where they began to touch.</summary>
    public Vector3 Point { get; set; }

    /// <summary>From the second one's surface towards the first.</summary>
    public Vector3 Normal { get; set; }

    /// <summary>Neither side has moved, left or changed.</summary>
    public bool IsUntouched => !First.HasChanged && !Second.HasChanged && First.IsPresent && Second.IsPresent && IsSameStay;

    /// <summary>Neither side has been away in between.</summary>
    public bool IsSameStay => First.Arrivals == _firstArrival && Second.Arrivals == _secondArrival;

    public void Begin(Collider a, Collider b)
    {
        (First, Second) = a.Serial < b.Serial ? (a, b) : (b, a);
        (_firstArrival, _secondArrival) = (First.Arrivals, Second.Arrivals);
        Key = (long)First.Serial << 32 | (uint)Second.Serial;
        FirstKnows = SecondKnows = false;
    }
}
