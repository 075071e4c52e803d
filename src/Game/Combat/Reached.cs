using Engine.Physics;

namespace Korvath;

/// <summary>Whoever stands within a distance, each once. A hit can set off another blast before this one is over, so each has lists of its own.
/// Use it with <c>using</c>.</summary>
public readonly ref struct Reached
{
    private static readonly Stack<List<Damageable>> Spare = [];
    private static readonly List<Collider> Touched = [];

    private readonly List<Damageable> _targets;

    private Reached(List<Damageable> targets) => _targets = targets;

    public static Reached Within(Vector3 center, float radius, LayerMask? layers = null)
    {
        var targets = Spare.TryPop(out var spare) ? spare : [];
        Touched.Clear();
        Physics.OverlapSphere(center, radius, Touched, layers);
        foreach (var collider in Touched)
            if (collider.GetComponentAbove<Damageable>() is { } target && !targets.Contains(target))
                targets.Add(target);
        return new Reached(targets);
    }

    public bool Contains(Damageable target) => _targets.Contains(target);

    public List<Damageable>.Enumerator GetEnumerator() => _targets.GetEnumerator();

    public void Dispose()
    {
        _targets.Clear();
        Spare.Push(_targets);
    }
}
