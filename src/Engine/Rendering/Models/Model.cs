using Engine.Animation;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What a file under <c>models/</c> describes: objects, joints and the meshes that they carry.</summary>
public sealed class Model
{
    internal Model(string path, ModelNode root, int layer, Texture? colours) => (Path, Root, Layer, Colours) = (path, root, layer, colours);

    /// <summary>As in "places/yard".</summary>
    public string Path { get; }

    public ModelNode Root { get; }

    /// <summary>The layer of its ragdoll's bodies.</summary>
    public int Layer { get; }

    /// <summary>The colours of its variants, or none.</summary>
    public Texture? Colours { get; }

    /// <summary>New objects with their renderers, not yet in any scene.</summary>
    public GameObject Create()
    {
        var joints = new List<Transform>();
        return Create(Root, null, joints, null);
    }

    private GameObject Create(ModelNode node, Transform? parent, List<Transform> joints, RigidBody? body)
    {
        var item = new GameObject(node.Name);
        item.Transform.LocalPosition = node.Position;
        item.Transform.LocalRotation = node.Rotation;
        if (parent is not null)
            item.Transform.Link(parent);
        if (node.Kind == ModelNodeKind.Part)
            joints = [];
        if (node.Kind != ModelNodeKind.Point)
            joints.Add(item.Transform);

        body = RagdollBone.Equip(item, node, body, Layer);
        foreach (var child in node.Children)
            Create(child, item.Transform, joints, body);
        if (node.Mesh is { IsFigure: true })
            ((FigureRenderer)item.AddComponent(new FigureRenderer())).Show(node.Forms, joints);
        else if (node.Mesh is not null)
            item.AddComponent<ModelRenderer>().Show(node.Forms);
        return item;
    }
}
