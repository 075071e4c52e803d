using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Shows where colliders really are, coloured by layer.</summary>
internal sealed class ColliderOverlay(string name, bool isVolume) : Overlay(name)
{
    private const float Farthest = 80;

    public override void Draw(Sketch sketch)
    {
        var all = GameObject.FindAll<Collider>();
        for (var i = 0; i < all.Count; i++)
            if (all[i] is Collider { Enabled: true } collider && collider.IsVolume == isVolume && IsInSight(collider, sketch.Eye))
                Draw(collider.ToSolid(), ColourOf(collider.GameObject.Layer), sketch);
    }

    /// <summary>Not the one in which the eye itself is.</summary>
    private bool IsInSight(Collider collider, Vector3 eye) =>
        Vector3.Distance(collider.ClosestPoint(eye), eye) is < Farthest and var distance && (isVolume || distance > 0);

    /// <summary>Neighbouring layers get colours far apart.</summary>
    private static Vector4 ColourOf(int layer)
    {
        var hue = (layer * 0.618f + 0.36f) % 1 * 6;
        return new Vector4(Channel(hue), Channel(hue + 4), Channel(hue + 2), 1);

        static float Channel(float hue) => Math.Clamp(MathF.Abs(hue % 6 - 3) - 1, 0.1f, 1);
    }

    private static void Draw(ConvexSolid solid, Vector4 colour, Sketch sketch)
    {
        foreach (var (a, b) in solid.Edges)
            sketch.Line(solid.Corners[a], solid.Corners[b], colour);
    }
}
