namespace Korvath;

/// <summary>Moves a disc of the layout editor over the screen. It slides around all others, which stay where they are.</summary>
public class LayoutBody : Component
{
    private const int Attempts = 12;
    private const float Slack = 0.5f;

    [OnSameElement] public LayoutCollider circleCollider;

    /// <summary>How low its edge may lie, in canvas units above the lower edge of the screen.</summary>
    public float lowestEdge;

    /// <summary>Canvas units a second.</summary>
    [RunTime] public Vector2 velocity;

    /// <summary>Where no way leads around the others, the disc stays.</summary>
    public void Move(float seconds)
    {
        var place = circleCollider.Centre + velocity * seconds;
        for (var i = 0; i < Attempts; i++)
        {
            var free = KeepOnScreen(PushOut(place));
            if (Vector2.Distance(free, place) < Slack)
            {
                circleCollider.Centre = free;
                return;
            }
            place = free;
        }
    }

    private Vector2 PushOut(Vector2 place)
    {
        foreach (var other in LayoutCollider.all)
            if (other != circleCollider)
                place = other.PushOut(place, circleCollider.radius);
        return place;
    }

    private Vector2 KeepOnScreen(Vector2 place)
    {
        var radius = new Vector2(circleCollider.radius);
        var half = Transform.Parent!.GameObject.Rect.Size / 2;
        half.X = Math.Min(half.X, ControlLayout.HalfWidth);
        var (low, high) = (-half + radius + new Vector2(0, lowestEdge), half - radius);
        return Vector2.Clamp(place, low, high);
    }
}
