using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A convex piece of a model that may hide what stands behind it.</summary>
/// <param name="Planes">Its sides, a little inside of what is seen: the normal outwards, and in w how far the origin lies beyond.</param>
internal sealed record LargeSolid(Vector4[] Planes, Box Bounds, float Area)
{
    private const float LeastSide = 1.8f;
    private const float Margin = 0.05f;

    /// <summary>None for what is too small or too flat to stand before anything.</summary>
    public static LargeSolid? Of(ConvexSolid solid, float rough)
    {
        var bounds = solid.Bounds;
        var width = Math.Max(bounds.Size.X, bounds.Size.Z);
        if (Math.Min(width, bounds.Size.Y) < LeastSide)
            return null;
        var planes = Array.ConvertAll(solid.FindPlanes(), plane => plane with { W = Margin + rough - plane.W });
        return new LargeSolid(planes, bounds, width * bounds.Size.Y);
    }
}

/// <summary>
/// The walls, rocks and houses that hide most from an eye. The card would find out by itself what lies behind them,
/// but only after it has shaded all its corners.
/// </summary>
internal sealed class Cover
{
    private const int Most = 16;
    private const float Reach = 60;

    /// <summary>Hides nothing from an eye nearer to it than this, or inside.</summary>
    private const float Nearest = 0.05f;

    private readonly List<(float Worth, LargeSolid Solid, Matrix4x4 ToSolid)> _chosen = [];
    private readonly List<Vector4[]> _planes = [];
    private readonly List<float[]> _eyeBeyond = [];
    private int _count;

    /// <summary>Chooses what covers most of the camera's picture.</summary>
    public void Look(Camera camera)
    {
        _chosen.Clear();
        var eye = camera.DrawnPosition;
        var frustum = new Frustum(camera.View * camera.Projection(camera.Aspect));
        var all = Renderer.Active;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is ModelRenderer { Enabled: true, IsDoomed: false, IsOnStage: false, Mesh.LargeSolids.Value: { Length: > 0 } solids } renderer
                && camera.Layers.Contains(renderer.GameObject.Layer))
                Consider(renderer, solids, eye, frustum);
        _count = _chosen.Count;
        for (var i = 0; i < _count; i++)
            Prepare(i, eye);
    }

    /// <summary>The whole box lies behind one of them: what a convex body hides is convex, so its corners tell.</summary>
    public bool Hides(in Box box)
    {
        for (var i = 0; i < _count; i++)
            if (Hides(_planes[i], _eyeBeyond[i], box))
                return true;
        return false;
    }

    private void Consider(ModelRenderer renderer, LargeSolid[] solids, Vector3 eye, in Frustum frustum)
    {
        var place = renderer.Transform.Drawn;
        var whole = renderer.LocalBounds.Transformed(place);
        if (Vector3.DistanceSquared(whole.ClosestPoint(eye), eye) > Reach * Reach || !frustum.Touches(whole)
            || !renderer.IsWithinReach(eye, whole) || !Matrix4x4.Invert(place, out var toSolid))
            return;
        var materials = renderer.SharedMaterials;
        for (var i = 0; i < materials.Count; i++) // an enumerator of the interface would be garbage in each frame
            if (materials[i].Shader.Source.IsTransparent)
                return;
        var inMesh = Vector3.Transform(eye, toSolid);
        foreach (var solid in solids)
        {
            if (solid.Bounds.Min.Y > inMesh.Y)
                continue; // vaults and roofs hide nothing that stands on the ground
            var worth = solid.Area / (1 + Vector3.DistanceSquared(solid.Bounds.ClosestPoint(inMesh), inMesh));
            if (_chosen.Count == Most && worth <= _chosen[^1].Worth || !frustum.Touches(solid.Bounds.Transformed(place)))
                continue;
            if (_chosen.Count == Most)
                _chosen.RemoveAt(Most - 1);
            var rank = _chosen.Count;
            while (rank > 0 && _chosen[rank - 1].Worth < worth)
                rank--;
            _chosen.Insert(rank, (worth, solid, toSolid));
        }
    }

    /// <summary>Brings the sides into the world, and notes how far beyond each the eye is.</summary>
    private void Prepare(int number, Vector3 eye)
    {
        var (_, solid, toSolid) = _chosen[number];
        if (_planes.Count == number)
        {
            _planes.Add([]);
            _eyeBeyond.Add([]);
        }
        var sides = solid.Planes;
        if (_planes[number].Length != sides.Length)
            (_planes[number], _eyeBeyond[number]) = (new Vector4[sides.Length], new float[sides.Length]);
        var (planes, beyond) = (_planes[number], _eyeBeyond[number]);
        var toWorld = Matrix4x4.Transpose(toSolid);
        var isOutside = false;
        for (var i = 0; i < sides.Length; i++)
        {
            planes[i] = Vector4.Transform(sides[i], toWorld);
            beyond[i] = Vector4.Dot(planes[i], new Vector4(eye, 1));
            isOutside |= beyond[i] > Nearest;
        }
        if (isOutside)
            return;
        planes.AsSpan().Fill(Vector4.UnitW); // the eye is inside: with such sides it hides nothing
        beyond.AsSpan().Fill(1);
    }

    private static bool Hides(Vector4[] planes, float[] eyeBeyond, in Box box)
    {
        for (var corner = 0; corner < 8; corner++)
        {
            var point = new Vector4((corner & 1) == 0 ? box.Min.X : box.Max.X, (corner & 2) == 0 ? box.Min.Y : box.Max.Y, (corner & 4) == 0 ? box.Min.Z : box.Max.Z, 1);
            if (!Stops(planes, eyeBeyond, point))
                return false;
        }
        return true;
    }

    /// <summary>The way from the eye to a point leads through the solid.</summary>
    private static bool Stops(Vector4[] planes, float[] eyeBeyond, Vector4 point)
    {
        var (enters, leaves) = (0f, 1f);
        for (var i = 0; i < planes.Length; i++)
        {
            var (from, to) = (eyeBeyond[i], Vector4.Dot(planes[i], point));
            if (from > 0 && to > 0)
                return false;
            if (from > 0)
                enters = Math.Max(enters, from / (from - to));
            else if (to > 0)
                leaves = Math.Min(leaves, from / (from - to));
        }
        return enters < leaves;
    }
}
