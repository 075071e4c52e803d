using Engine.Content;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>A shape that bodies touch and rays meet. It belongs to the nearest rigid body on its object or above; without one it stands.</summary>
public abstract class Collider : Component
{
    [Authored] private bool isVolume;
    [Authored] private bool moves;

    /// <summary>A volume is passed through and notices what enters it.</summary>
    public bool IsVolume
    {
        get => isVolume;
        set => isVolume = value;
    }

    /// <summary>A door leaf or gate: it stands on no navigation mesh, since it will be elsewhere later.</summary>
    public bool Moves
    {
        get => moves;
        set => moves = value;
    }

    /// <summary>The rigid body that carries this collider, or none.</summary>
    public RigidBody? Body => GetComponentAbove<RigidBody>();

    /// <summary>The middle of the shape in the object's own space.</summary>
    public abstract Vector3 Center { get; set; }

    /// <summary>The height of a capsule or box, the diameter of a sphere, in the object's own space.</summary>
    public abstract float Height { get; set; }

    /// <summary>The box around the shape in the world.</summary>
    public virtual Box Bounds
    {
        get
        {
            var bounds = Box.Empty;
            foreach (var corner in ToSolid().Corners)
                bounds = bounds.With(corner);
            return bounds;
        }
    }

    /// <summary>The point of the shape that lies nearest to a given one; a point inside is its own nearest.</summary>
    public virtual Vector3 ClosestPoint(Vector3 point) => Bounds.ClosestPoint(point);

    /// <summary>The shape in the world as corners and triangles; round ones are cut into facets.</summary>
    public ConvexSolid ToSolid() => LocalSolid.Transformed(Transform.World);

    /// <summary>The shape in the object's own space.</summary>
    protected abstract ConvexSolid LocalSolid { get; }
}
