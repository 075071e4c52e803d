using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Carries a picture of models and figures along: they stand in it as they stood when it was taken, wherever they are now.</summary>
public sealed class StillRenderer : Renderer
{
    private readonly List<(Mesh Mesh, IReadOnlyList<Material> Materials, Matrix4x4[] Places, bool IsFigure)> _pieces = [];
    private Box _bounds = Box.Empty;

    public override Box LocalBounds => _bounds;

    internal override bool CanRest => false;

    /// <summary>Adds an object with all that it shows; it may be hidden itself.</summary>
    public void Take(GameObject shown)
    {
        Matrix4x4.Invert(Transform.Drawn, out var toOwn);
        Take(shown.Transform, toOwn);
    }

    public void Clear()
    {
        _pieces.Clear();
        _bounds = Box.Empty;
    }

    internal override void AddTo(ViewBatches view)
    {
        var place = Transform.Drawn;
        foreach (var (mesh, materials, places, isFigure) in _pieces)
            if (isFigure)
                view.Add(mesh, materials, places, place, Bounds);
            else
                view.Add(mesh, materials, places[0] * place);
    }

    private void Take(Transform part, in Matrix4x4 toOwn)
    {
        if (part.GameObject.GetComponent<ModelRenderer>() is { Enabled: true, Mesh: { } model } rigid)
            Add(model, rigid, [part.Drawn * toOwn], toOwn);
        if (part.GameObject.GetComponent<FigureRenderer>() is { Enabled: true, Mesh: { } body } figure)
        {
            var places = new Matrix4x4[figure.Joints.Count];
            for (var i = 0; i < places.Length; i++)
                places[i] = figure.Joints[i].Drawn * toOwn;
            Add(body, figure, places, toOwn);
        }
        foreach (var child in part.Children)
            if (child.GameObject.ActiveSelf)
                Take(child, toOwn);
    }

    private void Add(Mesh mesh, Renderer renderer, Matrix4x4[] places, in Matrix4x4 toOwn)
    {
        _pieces.Add((mesh, renderer.SharedMaterials, places, renderer is FigureRenderer));
        _bounds = _bounds.With(renderer.Bounds.Transformed(toOwn));
    }
}
