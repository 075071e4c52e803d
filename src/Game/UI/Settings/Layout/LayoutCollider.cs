namespace Korvath;

/// <summary>Room in the layout editor that no button can be moved into: a disc, or a rectangle with round corners.
/// All of them hang below boxes as large as the screen, so their places can be compared.</summary>
public class LayoutCollider : Component
{
    private static readonly List<LayoutCollider> _all = [];

    /// <summary>The rectangle inside; nothing for a disc.</summary>
    public Vector2 size;

    public float radius;

    /// <summary>Canvas units from the middle of the screen.</summary>
    public Vector2 Centre
    {
        get => new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y) + (this.Rect.LowerLeft + this.Rect.UpperRight) / 2;
        set => Transform.LocalPosition += new Vector3(value - Centre, 0);
    }

    /// <summary>Fire buttons that a weapon hides for now keep their room: the next one shows them again.</summary>
    public static IEnumerable<LayoutCollider> Others(LayoutCollider self)
    {
        foreach (var other in _all)
            if (other != self && other.GameObject.ActiveSelf)
                yield return other;
    }

    /// <summary>The place nearest to the given one at which a disc doesn't touch this.</summary>
    public Vector2 PushOut(Vector2 place, float discRadius)
    {
        var middle = Centre;
        var nearest = Vector2.Clamp(place, middle - size / 2, middle + size / 2);
        var (way, distance) = (place - nearest, Vector2.Distance(place, nearest));
        var wanted = radius + discRadius;
        if (distance >= wanted)
            return place;
        return nearest + (distance > 0 ? way / distance : Vector2.UnitY) * wanted;
    }

    protected override void OnCreated() => _all.Add(this);

    protected override void OnDestroyed() => _all.Remove(this);
}
