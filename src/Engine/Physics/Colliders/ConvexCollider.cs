/*
 * Gives one numbered solid of a mesh to the solver as a convex hull. Form builds the hull around
 * the solid's own middle, while LocalSolid gives the same body shifted to Center. Show changes the
 * solid and must clear the cached box, from which the default centre, the height and both shapes
 * are worked out.
 */
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>The shape of one solid of a model. <see cref="ModelCollider"/> makes them.</summary>
public sealed class ConvexCollider : Collider
{
    [Authored, Optional] private Mesh? mesh;
    [Authored] private int solid;

    private Vector3? _center;
    private Box? _bounds;

    /// <summary>The middle of the solid; writing it shifts the shape.</summary>
    public override Vector3 Center
    {
        get => _center ?? SolidBounds.Center;
        set
        {
            _center = value;
            Reform();
        }
    }

    /// <summary>Follows from the solid and can't be changed.</summary>
    public override float Height
    {
        get => SolidBounds.Size.Y;
        set => throw new NotSupportedException("The height of a ConvexCollider is that of its solid.");
    }

    /// <summary>
    /// The shift is zero until Center is written; with the solid's middle at Y 1 and Center at Y 3,
    /// it moves up by 2.
    /// </summary>
    protected override ConvexSolid LocalSolid => Solid.Transformed(Matrix4x4.CreateTranslation(Center - SolidBounds.Center));

    private ConvexSolid Solid => mesh is not null && solid < mesh.Solids.Count ? mesh.Solids[solid] : ConvexSolid.Nothing;

    private Box SolidBounds => _bounds ??= Solid.Bounds;

    internal void Show(Mesh ofMesh, int number)
    {
        (mesh, solid, _bounds) = (ofMesh, number, null);
        Reform();
    }

    private protected override bool Form(ColliderShape shape, Vector3 scale)
    {
        var corners = Solid.Corners;
        // Fewer than four corners enclose no volume; this also turns away ConvexSolid.Nothing
        // before its bounds are used.
        if (corners.Length < 4)
            return false;
        var middle = SolidBounds.Center;
        shape.SetHull(Array.ConvertAll(corners, corner => (JVector)((corner - middle) * scale)));
        return IsSize(shape.Extents.X) && IsSize(shape.Extents.Y) && IsSize(shape.Extents.Z);
    }
}
