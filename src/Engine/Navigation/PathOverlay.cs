using Engine.Rendering;

namespace Engine.Navigation;

/// <summary>Shows each agent as a ring with the rest of its path; red where the path ends short of the goal.</summary>
internal sealed class PathOverlay() : Overlay("paths")
{
    private const float Lift = 0.08f;

    private static readonly Vector4 Whole = new(0.4f, 1, 0.4f, 1);
    private static readonly Vector4 Partial = new(1, 0.35f, 0.3f, 1);

    public override void Draw(Sketch sketch)
    {
        foreach (var walker in NavigationSystem.Current.Crowd.All)
        {
            var colour = walker.Way.Path.Status == PathStatus.Partial ? Partial : Whole;
            DrawRing(walker.Position, walker.Agent.Radius, colour, sketch);
            var from = walker.Position;
            foreach (var corner in walker.Way.Rest)
            {
                sketch.Line(Lifted(from), Lifted(corner), colour);
                from = corner;
            }
        }
    }

    private static void DrawRing(Vector3 middle, float radius, Vector4 colour, Sketch sketch)
    {
        const int parts = 12;
        for (var i = 0; i < parts; i++)
            sketch.Line(At(i), At(i + 1), colour);

        Vector3 At(int part) => Lifted(middle + new Vector3(MathF.Sin(part * MathF.Tau / parts), 0, MathF.Cos(part * MathF.Tau / parts)) * radius);
    }

    private static Vector3 Lifted(Vector3 point) => point with { Y = point.Y + Lift };
}
