namespace Korvath;

/// <summary>Moves a disc of the layout editor over the screen. It slides around all others, which stay where they are.</summary>
public class LayoutBody : Component
{
    private const int Attempts = 60;
    private const float Slack = 0.1f;

    [OnSameElement] public LayoutCollider circleCollider;

    /// <summary>How low its edge may lie, in canvas units above the lower edge of the screen.</summary>
    public float lowestEdge;

    /// <summary>Canvas units a second.</summary>
    [RunTime] public Vector2 velocity;

    /// <summary>Moves towards a place on the screen. Others that hold it up are leapt over if there is room at that place:
    /// between them many a disc is shut in.</summary>
    public void Follow(Vector2 goal, float seconds)
    {
        var distance = Vector2.Distance(circleCollider.Centre, goal);
        Move(seconds);
        var isHeldUp = distance - Vector2.Distance(circleCollider.Centre, goal) < velocity.Length() * seconds / 2;
        if (isHeldUp && IsFree(goal))
            circleCollider.Centre = goal;
    }

    /// <summary>Where no way leads around the others, the disc stays, and the answer is false.</summary>
    public bool Move(float seconds)
    {
        var place = circleCollider.Centre + velocity * seconds;
        for (var i = 0; i < Attempts; i++)
        {
            place = KeepOnScreen(place);
            if (IsFree(place))
            {
                circleCollider.Centre = place;
                return true;
            }
            foreach (var other in LayoutCollider.Others(circleCollider))
                place = other.PushOut(place, circleCollider.radius);
        }
        return false;
    }

    /// <summary>The nearest place at which the whole disc is on the screen.</summary>
    public Vector2 KeepOnScreen(Vector2 place)
    {
        var radius = new Vector2(circleCollider.radius);
        var half = Transform.Parent!.GameObject.Rect.Size / 2;
        half.X = Math.Min(half.X, ControlLayout.HalfWidth);
        var top = Math.Min(half.Y, ControlLayout.Height - half.Y);
        var (low, high) = (-half + radius + new Vector2(0, lowestEdge), new Vector2(half.X, top) - radius);
        return Vector2.Clamp(place, low, high);
    }

    private bool IsFree(Vector2 place)
    {
        foreach (var other in LayoutCollider.Others(circleCollider))
            if (Vector2.Distance(other.PushOut(place, circleCollider.radius), place) > Slack)
                return false;
        return true;
    }
}
