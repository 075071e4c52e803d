using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws a rigid mesh: a piece of a place, a part of a weapon, a door leaf.</summary>
public sealed class ModelRenderer : Renderer
{
    [Authored, Optional] private Mesh? mesh;
    [Authored, Optional] private Mesh[] forms = [];

    /// <summary>What it shows; none shows nothing. A new mesh brings its own materials if there were none.</summary>
    public Mesh? Mesh
    {
        get => forms.Length > 1 && SharedMaterial is { Variant: > 0 and var look } && look < forms.Length ? forms[look] : mesh;
        set
        {
            forms = [];
            TakeMesh(ref mesh, value);
        }
    }

    public override Box LocalBounds => Mesh?.Bounds ?? Box.Empty;

    internal override int TriangleCount => Mesh?.TriangleCount ?? 0;

    public override void GetFaces(List<Face> found)
    {
        if (Mesh is { } shown)
            GetFaces(shown, found, corner => Vector3.Transform(corner.Position, Transform.Drawn));
    }

    internal override void AddTo(ViewBatches view)
    {
        if (Mesh is { } shown)
            view.Add(shown, SharedMaterials, Transform.Drawn);
    }

    /// <summary>The looks of a thing may differ in more than colour: its material says which of them it wears.</summary>
    internal void Show(Mesh[] itsForms)
    {
        Mesh = itsForms[0];
        forms = itsForms;
    }
}
