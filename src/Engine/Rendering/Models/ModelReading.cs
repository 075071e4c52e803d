using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Reads one model file. Faults are reported with their line; what is faulty is left out.</summary>
internal sealed class ModelReading(string path)
{
    private const int DeepestNesting = 200;
    private const int MostPieces = 20_000;

    /// <summary>Metres from the object that carries it; the farthest mountains are nearer.</summary>
    private const float Farthest = 5000;

    private readonly HashSet<string> _joints = [];
    private readonly List<Material> _materials = [];
    private VariantTable _variants = VariantTable.None;
    private int _nesting;
    private int _pieces;

    public Model Read(ContentNode node)
    {
        var name = ContentPath.Last(path);
        var layer = node.Text("layer") is { } layerName ? Layers.Find(layerName) ?? 0 : 0;
        if (node.Children.FirstOrDefault(child => child.Name == "variants") is { } variants)
            _variants = new VariantTable(name, variants);
        _materials.Add(_variants.CreateMaterial());

        var root = new ModelDraft(new ModelNode { Name = name, Kind = ModelNodeKind.Part });
        ReadInside(node, root, Matrix4x4.Identity, 0);
        node.ReportUnused();
        return new Model(path, root.Finish(name, [.. _materials]), layer, _variants.Texture);
    }

    private void ReadInside(ContentNode node, ModelDraft carrier, in Matrix4x4 place, int material)
    {
        if (_nesting == DeepestNesting)
        {
            node.Report("elements are nested too deeply");
            return;
        }
        _nesting++;
        if (node.Text("material") is { } name)
            material = MaterialPlace(name, node);
        foreach (var child in node.Children)
        {
            if (!HasRoom(1, child))
                break;
            switch (child.Name)
            {
                case "variants":
                    continue;
                case "joint" or "part" or "point":
                    ReadObject(child, carrier, place, material);
                    break;
                case "group":
                    ReadGroup(child, carrier, place, material);
                    break;
                default:
                    ReadSolid(child, carrier, place, material);
                    break;
            }
            child.ReportUnused();
        }
        _nesting--;
    }

    /// <summary>Repeated and mirrored groups in each other grow beyond all memory.</summary>
    private bool HasRoom(int more, ContentNode node)
    {
        if (_pieces > MostPieces)
            return false;
        _pieces += more;
        if (_pieces > MostPieces)
            node.Report($"the model has more than {MostPieces} pieces; the rest is left out");
        return _pieces <= MostPieces;
    }

    private void ReadObject(ContentNode node, ModelDraft carrier, in Matrix4x4 place, int material)
    {
        var kind = node.Name switch { "joint" => ModelNodeKind.Joint, "part" => ModelNodeKind.Part, _ => ModelNodeKind.Point };
        var name = node.Text("name") ?? "";
        if (name == "")
            node.Report($"<{node.Name}> needs a name");
        else if (!_joints.Add(name) && kind == ModelNodeKind.Joint)
            node.Report($"there are two objects named '{name}'");

        var own = PlaceOf(node) * place;
        Matrix4x4.Decompose(own, out _, out var rotation, out var position);
        var draft = new ModelDraft(new ModelNode
        {
            Name = name,
            Kind = kind,
            Position = position,
            Rotation = rotation,
            Body = node.Get("body", 0f),
            Bend = node.Get("bend", Vector2.Zero),
            IsLoose = node.Get("loose", false),
            Sway = node.Get("sway", 0f),
        });
        ReadInside(node, draft, Matrix4x4.Identity, material);
        carrier.Children.Add(draft);
        if (!node.Get("mirrored", false) || !HasRoom(draft.CountPieces(), node))
            return;
        if (!ModelDraft.IsEven(place))
            node.Report($"<{node.Name}> can't be mirrored in a group that is turned or stands aside: write both");
        carrier.Children.Add(draft.Mirrored());
    }

    /// <summary>Solids that are placed, mirrored or repeated together, or that only one form of a figure or look of a thing has.</summary>
    private void ReadGroup(ContentNode node, ModelDraft carrier, in Matrix4x4 place, int material)
    {
        var first = carrier.Solids.Count;
        ReadInside(node, carrier, PlaceOf(node) * place, material);
        if (node.Get("form", 0) is > 0 and var form)
            for (var i = first; i < carrier.Solids.Count; i++)
                carrier.Solids[i] = carrier.Solids[i] with { Form = form };
        if (node.Get("mirrored", false) && HasRoom(carrier.Solids.Count - first, node))
            carrier.AddTwins(first, place);
    }

    private void ReadSolid(ContentNode node, ModelDraft carrier, in Matrix4x4 place, int material)
    {
        if (SolidReading.Read(node) is not { } shape)
            return;
        var own = PlaceOf(node) * place;
        if (shape.Faces.Any(face => !face.All(corner => Vector3.Transform(corner, own).Length() <= Farthest)))
        {
            node.Report($"<{node.Name}> reaches farther than {Farthest} m");
            return;
        }
        if (node.Text("material") is { } name)
            material = MaterialPlace(name, node);
        var (colour, variant) = Paint(node);
        var paint = new SolidPaint(colour, node.Get("glow", variant.Glow), variant.Place, material)
        {
            Rough = node.Get("rough", 0f),
            Piece = node.Get("piece", 0f),
            Paths = Paths(node),
        };
        var solid = new PlacedSolid(shape, own, paint)
        {
            Tag = node.Text("tag"),
            IsThrough = node.Get("through", false),
        };
        var first = carrier.Solids.Count;
        carrier.Solids.Add(solid);
        carrier.Solids.AddRange(Facing.Of(solid, node));
        if (node.Get("mirrored", false))
            carrier.AddTwins(first, place);
    }

    private (Vector4 Colour, VariantColour Variant) Paint(ContentNode node)
    {
        if (node.Text("colour") is not { } name)
        {
            node.Report($"<{node.Name}> needs a colour");
            return (Vector4.One, default);
        }
        return _variants.Find(name) is { } variant ? (variant.First, variant) : (node.Get("colour", Vector4.One), default);
    }

    private static GroundPath[] Paths(ContentNode node) => node.Text("rough") is null ? [] : [.. node.Children.Select(GroundPath.Read)];

    private int MaterialPlace(string name, ContentNode node)
    {
        if (node.Content.Asset<Material>(name) is not { } material)
        {
            node.Report($"there is no material '{name}'");
            return 0;
        }
        var place = _materials.IndexOf(material);
        if (place >= 0)
            return place;
        _materials.Add(material);
        return _materials.Count - 1;
    }

    private static Matrix4x4 PlaceOf(ContentNode node) =>
        Matrix4x4.CreateFromQuaternion(Turn.FromAngles(node.Get("turn", Vector3.Zero)))
        * Matrix4x4.CreateTranslation(node.Get("at", Vector3.Zero) + node.Get("step", Vector3.Zero) * node.Repetition);
}
