using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws a rigid mesh: a piece of a place, a part of a weapon, a door leaf.</summary>
public sealed class ModelRenderer : Renderer
{
    [Authored, Optional] private Mesh? mesh;

    /// <summary>What it shows; none shows nothing. A new mesh brings its own materials if there were none.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set => TakeMesh(ref mesh, value);
    }

    public override Box LocalBounds => mesh?.Bounds ?? Box.Empty;

    internal override int TriangleCount => mesh?.TriangleCount ?? 0;

    internal override void AddTo(ViewBatches view)
    {
        if (mesh is not null)
            view.Add(mesh, SharedMaterials, Transform.Drawn);
    }
}
