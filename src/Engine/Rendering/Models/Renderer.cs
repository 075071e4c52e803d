using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws something at its object's place. Disabled, it is unseen.</summary>
public abstract class Renderer : Component
{
    [Authored, Optional] private Material[] materials = [];
    [Authored] private bool throwsShadow = true;

    [Authored] private float farthest;

    /// <summary>The renderer's own copy of its first material, made when first read. A written one may be shared.</summary>
    public Material? Material
    {
        get => materials.Length > 0 ? OwnMaterial(0) : null;
        set => SetMaterial(0, value);
    }

    /// <summary>The first material as it is, perhaps shared with others; reading makes no copy.</summary>
    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SetMaterial(0, value);
    }

    /// <summary>Own copies of all materials.</summary>
    public Material[] Materials
    {
        get
        {
            for (var i = 0; i < materials.Length; i++)
                OwnMaterial(i);
            return (Material[])materials.Clone();
        }
        set => materials = (Material[])value.Clone();
    }

    public IReadOnlyList<Material> SharedMaterials => materials;

    /// <summary>Whether the sun's light stops at it.</summary>
    public bool ThrowsShadow
    {
        get => throwsShadow && TriangleCount > 0 && Enabled && !IsDoomed && !IsOnStage;
        set => throwsShadow = value;
    }

    /// <summary>In metres: an eye further away doesn't see it, for a wall stands before it or it is too small. 0 shows it at any distance.</summary>
    public float Farthest
    {
        get => farthest;
        set => farthest = value;
    }

    /// <summary>The box around the object in the world.</summary>
    public virtual Box Bounds => LocalBounds.Transformed(Transform.Drawn);

    /// <summary>The box around the object in its own space.</summary>
    public abstract Box LocalBounds { get; }

    /// <summary>True while any camera has it in its picture; also without a screen.</summary>
    public bool IsVisible
    {
        get
        {
            if (!IsActiveAndEnabled || IsDoomed)
                return false;
            var bounds = Bounds;
            var cameras = Camera.All;
            for (var i = 0; i < cameras.Count; i++)
                if (cameras[i] is Camera { Enabled: true } camera && camera.Layers.Contains(GameObject.Layer) && camera.Sees(bounds))
                    return true;
            return false;
        }
    }

    /// <summary>All on visible objects, disabled ones included.</summary>
    internal static IReadOnlyList<Component> Active => Host.Current.Scenes.Index.All(typeof(Renderer));

    internal Rest Rest { get; } = new();

    /// <summary>Some camera has drawn it, seen or not.</summary>
    internal bool WasDrawn { get; set; }

    /// <summary>Stands in a window, where no camera of the world sees it.</summary>
    internal bool IsOnStage { get; set; }

    /// <summary>Its shape changes only when its object moves.</summary>
    internal virtual bool CanRest => true;

    /// <summary>Of its solid mesh.</summary>
    internal virtual int TriangleCount => 0;

    /// <summary>Replaces one of several materials; an index beyond the last does nothing.</summary>
    public void SetMaterial(int index, Material? material)
    {
        if (material is null)
            return;
        if (index == 0 && materials.Length == 0)
            materials = [material];
        else if (index < materials.Length)
            materials[index] = material;
    }

    /// <summary>Near enough to be worth its triangles.</summary>
    public bool IsWithinReach(Vector3 eye, in Box bounds) => farthest <= 0 || Vector3.DistanceSquared(bounds.ClosestPoint(eye), eye) < farthest * farthest;

    /// <summary>Adds the triangles that it shows at this moment, for whoever wants to know what is seen without drawing it.</summary>
    public virtual void GetFaces(List<Face> found) { }

    /// <summary>Adds what it shows to the picture of one camera.</summary>
    internal virtual void AddTo(ViewBatches view) { }

    /// <summary>Shows another mesh, with that mesh's materials where the renderer has none yet.</summary>
    private protected void TakeMesh(ref Mesh? present, Mesh? next)
    {
        present = next;
        if (next is not null && materials.Length < next.Materials.Length)
            materials = [.. materials, .. next.Materials.AsSpan(materials.Length)];
    }

    /// <summary>The triangles of its mesh, each corner moved to where it is drawn.</summary>
    private protected void GetFaces(Mesh mesh, List<Face> found, Func<Corner, Vector3> place)
    {
        var corners = Array.ConvertAll(mesh.Corners, corner => place(corner));
        foreach (var part in mesh.Parts)
        {
            var material = materials[Math.Min(part.Material, materials.Length - 1)];
            if (material.IsUnseen)
                continue;
            var indices = mesh.Indices.AsSpan(part.FirstIndex, part.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
                found.Add(new Face(corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]], material.Shader.Source.IsTransparent));
        }
    }

    private Material OwnMaterial(int index)
    {
        if (!ReferenceEquals(materials[index].Owner, this))
            materials[index] = new Material(materials[index]) { Owner = this, name = $"{materials[index].name} (own)" };
        return materials[index];
    }
}
