using Engine.Rendering;

namespace Engine.Navigation;

/// <summary>Shows where agents can walk, region by region, and the links. Each agent type has its own colour.</summary>
internal sealed class MeshOverlay() : Overlay("mesh")
{
    /// <summary>Above the ground, so that floors don't cover it.</summary>
    private const float Lift = 0.04f;

    private static readonly Vector4[] Colours = [new(0.2f, 0.75f, 1, 1), new(1, 0.6f, 0.2f, 1), new(0.7f, 0.4f, 1, 1)];
    private static readonly Vector4 LinkColour = new(1, 0.95f, 0.3f, 1);

    public override void Draw(Sketch sketch)
    {
        foreach (var ground in NavigationSystem.Current.Grounds)
        {
            if (!ground.IsShown)
                continue;
            var type = NavigationSystem.Current.Settings.agent.IndexOf(ground.Type);
            foreach (var region in ground.Regions.All)
                Draw(region, ground, Lift * (type + 1), Colours[type % Colours.Length], sketch);
            foreach (var link in ground.Links)
                DrawArc(link.From.Point, link.To.Point, sketch);
        }
    }

    private static void Draw(Region region, Ground ground, float lift, Vector4 colour, Sketch sketch)
    {
        Vector3? start = null;
        var last = Vector3.Zero;
        foreach (var floor in ground.Regions.Outline(region))
        {
            var point = floor with { Y = floor.Y + lift };
            if (start is { } from && !IsStraight(from, last, point))
            {
                sketch.Line(from, last, colour);
                start = last;
            }
            start ??= point;
            last = point;
        }
        sketch.Line(start ?? last, last, colour);
    }

    private static bool IsStraight(Vector3 from, Vector3 over, Vector3 to) =>
        from == over || Vector3.Dot(Vector3.Normalize(over - from), Vector3.Normalize(to - over)) > 0.9999f;

    private static void DrawArc(Vector3 from, Vector3 to, Sketch sketch)
    {
        const int parts = 8;
        var before = from;
        for (var i = 1; i <= parts; i++)
        {
            var share = i / (float)parts;
            var next = Vector3.Lerp(from, to, share) + Vector3.UnitY * (share - share * share) * 2;
            sketch.Line(before, next, LinkColour);
            before = next;
        }
    }
}
