using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws a whole figure, whose corners follow its joints: ordinary objects below its own.</summary>
public sealed class FigureRenderer : Renderer
{
    [Authored, Optional] private Mesh? mesh;
    [Authored, Optional] private Mesh[] forms = [];
    [Authored, Optional] private Transform[] joints = [];

    /// <summary>None shows nothing, while the joints still carry what hangs on them.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set => TakeMesh(ref mesh, value);
    }

    /// <summary>The figure's own object first, then its joints, parents before children.</summary>
    public IReadOnlyList<Transform> Joints => joints;

    public override Box LocalBounds => mesh?.Bounds ?? Box.Empty;

    /// <summary>Around all limbs, as they are turned and grown: a fallen figure may lie far from its own object.</summary>
    public override Box Bounds
    {
        get
        {
            var around = Box.Empty;
            for (var i = 0; i < mesh?.Limbs.Count; i++)
                around = around.With(mesh.Limbs[i].Transformed(joints[i].Drawn));
            return around.IsEmpty ? base.Bounds : around;
        }
    }

    /// <summary>Shows one of the shapes in which the figure comes; after the last one follows the first.</summary>
    public void ShowForm(int number)
    {
        if (forms.Length > 0)
            Mesh = forms[number % forms.Length];
    }

    public override void GetFaces(List<Face> found)
    {
        if (mesh is not null)
            GetFaces(mesh, found, corner => Vector3.Transform(corner.Position, joints[corner.Joint].Drawn));
    }

    internal override bool CanRest => false;

    internal override int TriangleCount => mesh?.TriangleCount ?? 0;

    internal override void AddTo(ViewBatches view)
    {
        if (mesh is not null)
            view.Add(mesh, SharedMaterials, joints, Bounds);
    }

    internal void Show(Mesh[] itsForms, List<Transform> itsJoints)
    {
        (forms, joints) = (itsForms, [.. itsJoints]);
        ShowForm(0);
    }
}
