using Engine.Platform;

namespace Engine.Rendering;

/// <summary>Draws points on what a renderer shows, wherever its joints stand.</summary>
internal static class SurfacePoint
{
    /// <summary>A place in the world and the way out of the body; none if nothing is shown.</summary>
    public static (Vector3 Place, Vector3 Direction)? Draw(Renderer renderer)
    {
        var mesh = renderer switch
        {
            FigureRenderer figure => figure.Mesh,
            ModelRenderer model => model.Mesh,
            _ => null,
        };
        if (mesh is null || mesh.Indices.Length == 0)
            return null;
        var first = Chance.Range(0, mesh.TriangleCount) * 3;
        var a = Corner(renderer, mesh, first);
        var b = Corner(renderer, mesh, first + 1);
        var c = Corner(renderer, mesh, first + 2);
        var (u, v) = (Chance.Value, Chance.Value);
        if (u + v > 1)
            (u, v) = (1 - u, 1 - v);
        var normal = Vector3.Cross(c - a, b - a);
        return (a + (b - a) * u + (c - a) * v, normal.LengthSquared() > 1e-12f ? Vector3.Normalize(normal) : Vector3.UnitY);
    }

    private static Vector3 Corner(Renderer renderer, Mesh mesh, int index)
    {
        var corner = mesh.Corners[mesh.Indices[index]];
        var joint = renderer is FigureRenderer figure ? figure.Joints[corner.Joint] : renderer.Transform;
        return joint.Point(corner.Position);
    }
}
