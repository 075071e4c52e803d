using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Shows the things below it, such as a weapon that turns, in its rectangle. One unit of their space covers a hundred of the canvas.</summary>
public sealed class ModelView : Graphic
{
    private const float Unit = 100;

    /// <summary>Units from the eye to the element, where a unit has its true size.</summary>
    private const float Distance = 24;

    private const float Nearest = -0.8f * Distance;
    private const float Farthest = 2 * Distance;

    /// <summary>Pixels up to which the picture is drawn twice as fine, for smooth edges.</summary>
    private const float FineArea = 250_000;

    private readonly List<Renderer> _things = [];

    /// <summary>Its size in the space of the things below it.</summary>
    public Vector2 Room => this.Rect.Area.Size / Unit;

    /// <summary>Takes what stands below it out of the world's cameras; what has left it goes back.</summary>
    internal void Gather()
    {
        foreach (var thing in _things)
            thing.IsOnStage = false;
        _things.Clear();
        if (!Canvas.IsAround(this))
            return; // on a canvas in the world they stand there too
        GameObject.GetComponentsBelow(_things);
        foreach (var thing in _things)
            thing.IsOnStage = true;
    }

    internal override void Paint(Painter painter, Area area)
    {
        if (_things.Count > 0)
            painter.Model(this, area);
    }

    /// <summary>Draws the things as they stand now.</summary>
    internal void Draw(StagePainter stage, CardCanvas canvas)
    {
        var (rect, area) = (this.Rect, this.Rect.Area);
        var world = rect.World;
        if (!Matrix4x4.Invert(world, out var toElement))
            return;
        var pixels = area.Size * rect.GetComponentAbove<Canvas>(withHidden: true)!.ScaleFactor;
        var fineness = pixels.X * pixels.Y <= FineArea ? 2 : 1;
        canvas.Resize(Math.Max(1, (int)(pixels.X * fineness)), Math.Max(1, (int)(pixels.Y * fineness)));

        var middle = (area.Low + area.High) / 2 / Unit;
        var toCanvas = toElement * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, 0) * Projection(area.Size / Unit);
        stage.Draw(_things, toCanvas, Vector3.Transform(new Vector3(middle, -Distance), world), canvas);
    }

    private static Matrix4x4 Projection(Vector2 size)
    {
        const float DepthScale = (1 + Farthest / Distance) / (Farthest - Nearest);
        return new Matrix4x4(
            2 / size.X, 0, 0, 0,
            0, 2 / size.Y, 0, 0,
            0, 0, DepthScale, 1 / Distance,
            0, 0, -Nearest * DepthScale, 1);
    }
}
