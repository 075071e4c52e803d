using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Gives one convex collider to each solid of the models on its object and below. A solid with a tag gets it on a child object of that tag. Figures, whose joints move, need colliders of their own.</summary>
public sealed class ModelCollider : Component
{
    [Authored] private bool isVolume;
    [Authored] private bool moves;

    private readonly List<ConvexCollider> _colliders = [];

    /// <summary>The colliders are passed through and notice what enters them.</summary>
    public bool IsVolume
    {
        get => isVolume;
        set
        {
            isVolume = value;
            foreach (var collider in _colliders)
                collider.IsVolume = value;
        }
    }

    /// <summary>See <see cref="Collider.Moves"/>.</summary>
    public bool Moves
    {
        get => moves;
        set
        {
            moves = value;
            foreach (var collider in _colliders)
                collider.Moves = value;
        }
    }

    /// <summary>One for each solid; each can also be switched by itself.</summary>
    public IReadOnlyList<ConvexCollider> Colliders => _colliders;

    protected internal override void OnCreated()
    {
        // The copy of a living object brings its colliders along.
        foreach (var collider in GetComponentsBelow<ConvexCollider>(withHidden: true))
            if (IsMine(collider.Transform))
                _colliders.Add(collider);
        if (_colliders.Count > 0)
            return;
        foreach (var renderer in GetComponentsBelow<ModelRenderer>(withHidden: true))
            if (renderer.Mesh is { } mesh && IsMine(renderer.Transform))
                for (var i = 0; i < mesh.Solids.Count; i++)
                    Add(Carrier(renderer.GameObject, mesh.Solids[i].Tag), mesh, i);
    }

    protected internal override void OnEnabled() => Switch(true);

    protected internal override void OnDisabled()
    {
        if (!Enabled || IsDoomed)
            Switch(false);
    }

    private void Switch(bool isOn)
    {
        foreach (var collider in _colliders)
            if (collider.Exists())
                collider.Enabled = isOn;
    }

    private void Add(GameObject carrier, Mesh mesh, int solid)
    {
        var collider = new ConvexCollider { IsVolume = isVolume, Moves = moves };
        collider.Show(mesh, solid);
        carrier.AddComponent(collider);
        _colliders.Add(collider);
    }

    /// <summary>Steps, hits and blasts ask the tag of the object that carries the collider.</summary>
    private static GameObject Carrier(GameObject item, string? tag)
    {
        if (tag is null || tag == item.Tag)
            return item;
        foreach (var child in item.Transform.ChildList)
            if (child.GameObject.Name == tag && child.GameObject.Tag == tag)
                return child.GameObject;
        return new GameObject(tag) { Tag = tag, Layer = item.Layer }.Copy(item.Transform);
    }

    /// <summary>Parts with a ModelCollider of their own are left to it.</summary>
    private bool IsMine(Transform part)
    {
        while (part.GameObject.GetComponent<ModelCollider>() is null)
            part = part.Parent!;
        return part.GameObject == GameObject;
    }
}
