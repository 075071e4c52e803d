using Engine.Scenes;

namespace Engine.Rendering;

public enum ModelNodeKind
{
    /// <summary>An object with a renderer of its own.</summary>
    Part,

    /// <summary>An object that the corners of the part above it follow.</summary>
    Joint,

    /// <summary>An empty object to hang things on.</summary>
    Point,
}

/// <summary>An object of a model, with what a ragdoll wants to know of a joint.</summary>
public sealed class ModelNode
{
    public required string Name { get; init; }

    public required ModelNodeKind Kind { get; init; }

    public Vector3 Position { get; init; }

    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// <summary>Kilograms as a ragdoll; 0 for none of its own.</summary>
    public float Body { get; init; }

    /// <summary>How far the joint bends to all sides and twists, in degrees.</summary>
    public Vector2 Bend { get; init; }

    /// <summary>As a ragdoll it falls by itself: something carried that isn't held any more.</summary>
    public bool IsLoose { get; init; }

    /// <summary>Strength of a small spring by which the joint lags behind; 0 for none.</summary>
    public float Sway { get; init; }

    /// <summary>The box around the joint's own solids, in its own space.</summary>
    public Box Bounds { get; internal set; } = Box.Empty;

    /// <summary>What a part shows; none if it has no solids.</summary>
    public Mesh? Mesh => Forms.Length > 0 ? Forms[0] : null;

    /// <summary>One for each shape in which a figure comes, or for each look of a thing.</summary>
    public Mesh[] Forms { get; internal set; } = [];

    public List<ModelNode> Children { get; } = [];

    /// <summary>This node and all below it, parents first.</summary>
    public IEnumerable<ModelNode> Tree => Children.SelectMany(child => child.Tree).Prepend(this);
}
