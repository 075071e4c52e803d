/*
 * Turns the changes of colliders in a step into pairs that begin, go on or end. Update keeps the
 * untouched pairs, seeks others for the changed colliders through the subclass's FindNear and
 * Meet, sorts them by Key and lets Compare walk the old and the new list side by side. Pair
 * objects go round: from _spare into _next and _present, then through _ended back to _spare.
 */
namespace Engine.Physics;

/// <summary>Pairs of colliders from step to step. Only those of which one side has changed are sought anew.</summary>
internal abstract class PairList(ColliderSet colliders)
{
    private readonly List<ColliderShape> _near = [];
    private readonly List<Pair> _ended = [];
    private readonly Stack<Pair> _spare = new();
    private List<Pair> _present = [];
    private List<Pair> _next = [];

    protected ColliderSet Colliders => colliders;

    /// <summary>Brings the list up to date and writes down what is to be told.</summary>
    public void Update(CallList calls)
    {
        // Ended pairs wait for the next update before reuse, because the CallList may still hold
        // them and Begin would wipe which side knows of the beginning.
        foreach (var pair in _ended)
            _spare.Push(pair);
        _ended.Clear();
        _next.Clear();
        foreach (var pair in _present)
            if (pair.IsUntouched)
                _next.Add(pair);

        foreach (var collider in colliders.Changed)
            if (collider.IsPresent && IsSeeker(collider))
                Seek(collider);
        _next.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        Compare(calls);
        (_present, _next) = (_next, _present);
    }

    /// <summary>Whether other colliders are sought for a changed one.</summary>
    protected abstract bool IsSeeker(Collider collider);

    protected abstract void FindNear(Collider collider, ShapeSink sink);

    /// <summary>Whether the two make a pair now.</summary>
    protected abstract bool Meet(Collider collider, Collider other, ref Vector3 point, ref Vector3 normal);

    protected abstract void OnBegun(Pair pair, CallList calls);

    protected abstract void OnGoesOn(Pair pair, CallList calls);

    protected abstract void OnEnded(Pair pair, CallList calls);

    private void Seek(Collider collider)
    {
        _near.Clear();
        FindNear(collider, new ShapeSink(_near));
        foreach (var shape in _near)
        {
            var other = shape.Collider;
            // When both sides have changed and seek, the older one's search makes the pair: serial
            // 7 finding 3 skips it, 3 finding 7 keeps it.
            var isFoundTwice = other.HasChanged && other.Serial < collider.Serial && IsSeeker(other);
            if (other == collider || isFoundTwice || !other.IsPresent)
                continue;
            var (point, normal) = (Vector3.Zero, Vector3.Zero);
            if (!Meet(collider, other, ref point, ref normal) || IsOfOnePiece(collider, other))
                continue;
            var pair = _spare.TryPop(out var spare) ? spare : new Pair();
            pair.Begin(collider, other);
            pair.Point = point;
            // Meet's normal points towards the seeking collider, the pair's towards First.
            pair.Normal = pair.First == collider ? normal : -normal;
            _next.Add(pair);
        }
    }

    /// <summary>Both lists are in the same order, so that one walk finds all differences.</summary>
    private void Compare(CallList calls)
    {
        var old = 0;
        for (var i = 0; i < _next.Count; i++)
        {
            // With present keys 2, 5, 9 and next keys 5, 7, the walk ends 2, goes on with 5 and
            // begins 7; the last loop ends 9.
            while (old < _present.Count && _present[old].Key < _next[i].Key)
                End(_present[old++], calls);
            if (old < _present.Count && _present[old].Key == _next[i].Key)
            {
                var before = _present[old++];
                if (before.IsSameStay)
                {
                    // An untouched pair is the same object in both lists; pushing it would let
                    // Seek overwrite a pair in use.
                    if (before != _next[i])
                        _spare.Push(_next[i]);
                    _next[i] = before;
                    OnGoesOn(before, calls);
                    continue;
                }
                // One side was away in between, so the same key ends and then begins anew.
                End(before, calls);
            }
            OnBegun(_next[i], calls);
        }
        while (old < _present.Count)
            End(_present[old++], calls);
    }

    private void End(Pair pair, CallList calls)
    {
        OnEnded(pair, calls);
        _ended.Add(pair);
    }

    private static bool IsOfOnePiece(Collider a, Collider b) =>
        ReferenceEquals(a.GameObject, b.GameObject) || (a.Body is { } body && ReferenceEquals(body, b.Body));
}
