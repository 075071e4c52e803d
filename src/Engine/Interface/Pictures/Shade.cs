using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Dims all behind it but for the opening of a <see cref="Hole"/> below it.</summary>
public class Shade : Image
{
    internal override bool IsHit(Vector2 point) => FindHole() is not { } hole || !HoleArea(hole).Contains(point);

    internal override void Paint(Painter painter, Area area)
    {
        if (FindHole() is not { } hole)
        {
            base.Paint(painter, area);
            return;
        }
        var opening = HoleArea(hole);
        var inside = opening.Within(area);
        if (inside.IsEmpty)
        {
            base.Paint(painter, area);
            return;
        }
        painter.Plain(new Area(area.Low, new Vector2(area.High.X, inside.Low.Y)), Colour);
        painter.Plain(new Area(new Vector2(area.Low.X, inside.High.Y), area.High), Colour);
        painter.Plain(new Area(new Vector2(area.Low.X, inside.Low.Y), new Vector2(inside.Low.X, inside.High.Y)), Colour);
        painter.Plain(new Area(new Vector2(inside.High.X, inside.Low.Y), new Vector2(area.High.X, inside.High.Y)), Colour);
        if (hole.Sprite is { } shape)
            painter.Picture(shape, opening, Colour, area, Interface.Paint.Opening);
    }

    private Hole? FindHole()
    {
        foreach (var child in Transform.Children)
            if (child.GameObject is { IsActive: true, IsDoomed: false } item && item.GetComponent<Hole>() is { Enabled: true } hole)
                return hole;
        return null;
    }

    /// <summary>The hole's rectangle in the shade's own space; its scale counts, its turn doesn't.</summary>
    private static Area HoleArea(Hole hole)
    {
        var rect = hole.Rect;
        var place = new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y);
        var scale = new Vector2(rect.LocalScale.X, rect.LocalScale.Y);
        var (a, b) = (place + rect.LowerLeft * scale, place + rect.UpperRight * scale);
        return new Area(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}

/// <summary>The opening of the shade above it, in the shape of its sprite.</summary>
public class Hole : Image
{
    internal override void Paint(Painter painter, Area area) { }
}
