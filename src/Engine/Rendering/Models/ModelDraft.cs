using Engine.Animation;

namespace Engine.Rendering;

/// <summary>A solid in the space of the object that carries it.</summary>
internal sealed record PlacedSolid(SolidShape Shape, Matrix4x4 Place, SolidPaint Paint)
{
    /// <summary>What steps and hits find on its surface.</summary>
    public string? Tag { get; init; }

    /// <summary>Grass, cables, a tie: no collider knows it.</summary>
    public bool IsThrough { get; init; }

    /// <summary>The only form of the figure, or look of the thing, that has it; 0 is all.</summary>
    public int Form { get; init; }
}

/// <summary>An object of a model with its solids, before they become meshes.</summary>
internal sealed class ModelDraft(ModelNode node)
{
    private static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    public ModelNode Node { get; } = node;

    public List<PlacedSolid> Solids { get; } = [];

    public List<ModelDraft> Children { get; } = [];

    /// <summary>This object, its solids, and all below it.</summary>
    public int CountPieces() => 1 + Solids.Count + Children.Sum(static child => child.CountPieces());

    /// <summary>"arm.r" becomes "arm.l", with all below it, on the other side of x = 0.</summary>
    public ModelDraft Mirrored()
    {
        var rotation = Node.Rotation;
        var twin = new ModelDraft(new ModelNode
        {
            Name = Mirroring.Name(Node.Name),
            Kind = Node.Kind,
            Position = Node.Position with { X = -Node.Position.X },
            Rotation = new Quaternion(rotation.X, -rotation.Y, -rotation.Z, rotation.W),
            Body = Node.Body,
            Bend = Node.Bend,
            IsLoose = Node.IsLoose,
            Sway = Node.Sway,
        });
        twin.Solids.AddRange(Solids.Select(static solid => solid with { Place = solid.Place * Mirror }));
        twin.Children.AddRange(Children.Select(child => child.Mirrored()));
        return twin;
    }

    /// <summary>Whether the middle of a group lies in that of its object.</summary>
    public static bool IsEven(in Matrix4x4 group)
    {
        var turned = Mirror * group * Mirror - group;
        return MathF.Abs(turned.M12) + MathF.Abs(turned.M13) + MathF.Abs(turned.M21) + MathF.Abs(turned.M31) + MathF.Abs(turned.M41) < 1e-5f;
    }

    /// <summary>Adds the mirror images of all solids from a place on, beyond the middle of their group.</summary>
    public void AddTwins(int first, in Matrix4x4 group)
    {
        var mirror = Mirror;
        if (!IsEven(group) && Matrix4x4.Invert(group, out var back))
            mirror = back * Mirror * group;
        for (int i = first, end = Solids.Count; i < end; i++)
            Solids.Add(Solids[i] with { Place = Solids[i].Place * mirror });
    }

    /// <summary>Makes the meshes of this part and of all parts below it.</summary>
    public ModelNode Finish(string name, Material[] materials)
    {
        var forms = Enumerable.Range(0, CountForms()).Select(_ => new MeshBuilder()).ToArray();
        var joints = 0;
        Collect(forms, Matrix4x4.Identity, ref joints, materials);
        if (!forms[0].IsEmpty)
            Node.Forms = [.. forms.Select(form => form.Build(name, materials, isFigure: joints > 1))];
        return Node;
    }

    private int CountForms() => Solids.Select(solid => solid.Form).Concat(Children.Select(child => child.CountForms())).Append(1).Max();

    private void Collect(MeshBuilder[] forms, Matrix4x4 toMesh, ref int joints, Material[] materials)
    {
        var joint = joints++;
        foreach (var solid in Solids)
        {
            for (var form = 0; form < forms.Length; form++)
                if (solid.Form == 0 || solid.Form == form + 1)
                    forms[form].Add(solid, toMesh, joint);
            if (solid.Form > 1 || solid.IsThrough)
                continue; // the ragdoll has the boxes of the first form, without what hangs from it
            foreach (var corner in solid.Shape.Faces.SelectMany(face => face))
                Node.Bounds = Node.Bounds.With(Vector3.Transform(corner, solid.Place));
        }
        foreach (var child in Children)
        {
            Node.Children.Add(child.Node);
            if (child.Node.Kind == ModelNodeKind.Part)
                child.Finish(child.Node.Name, materials);
            else if (child.Node.Kind == ModelNodeKind.Joint)
                child.Collect(forms, Matrix4x4.CreateFromQuaternion(child.Node.Rotation) * Matrix4x4.CreateTranslation(child.Node.Position) * toMesh, ref joints, materials);
        }
    }
}
