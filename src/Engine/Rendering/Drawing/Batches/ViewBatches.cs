using System.Runtime.InteropServices;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What a camera sees, gathered into as few calls as possible. Renderers add themselves in here.</summary>
internal sealed class ViewBatches
{
    private const int PlaceNumbers = 12;

    private readonly CardStore _card;
    private readonly List<MeshBatch> _solid = [];
    private readonly List<MeshBatch> _transparent = [];
    private readonly Material _plain = new(Shader.Find("solid")!);
    private readonly Material[] _plainOnly;
    private float[] _gathered = new float[1 << 14];
    private int _used;
    private float[] _joints = new float[1 << 12];
    private int _jointsUsed;
    private Frustum _frustum;
    private Vector3 _eye;
    private LampSet? _lamps;
    private int _view;
    private int _rigid;

    public ViewBatches(CardStore card)
    {
        _card = card;
        _plainOnly = [_plain];
    }

    public ReadOnlySpan<MeshBatch> Solid => CollectionsMarshal.AsSpan(_solid);

    /// <summary>Those of the solid ones that a sorted view has first. They fill most of the picture.</summary>
    public ReadOnlySpan<MeshBatch> Rigid => Solid[.._rigid];

    /// <summary>The others: many corners for few pixels. The software driver reckons them while it still fills what was drawn before.</summary>
    public ReadOnlySpan<MeshBatch> Figures => Solid[_rigid..];

    public List<MeshBatch> Transparent => _transparent;

    /// <summary>Sprites, particles and lines.</summary>
    public QuadBatches Quads { get; } = new();

    /// <summary>The camera's place, axes to its right and up: what always faces it spreads along them.</summary>
    public Vector3 Eye => _eye;

    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    /// <summary>What hides things from the eye; none where that isn't worth knowing.</summary>
    public Cover? Cover { get; set; }

    /// <summary>What one pixel shows of a thing one metre away, in metres; 0 where each thing counts, however small.</summary>
    public float PixelSize { get; set; }

    /// <summary>What falls on smoke and dust everywhere, without the lamps.</summary>
    public Vector4 Daylight { get; set; } = Vector4.One;

    /// <summary>Three rows for each joint of each figure.</summary>
    public ReadOnlySpan<float> Joints => _joints.AsSpan(0, _jointsUsed);

    /// <summary>Without lamps, as for a shadow map, things are gathered for their shape alone.</summary>
    public void Begin(in Frustum frustum, Vector3 eye, LampSet? lamps, Quaternion turn = default)
    {
        (Right, Up) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn));
        (_frustum, _eye, _lamps) = (frustum, eye, lamps);
        _solid.Clear();
        Quads.Begin();
        _transparent.Clear();
        _used = _jointsUsed = _rigid = 0;
        _view = _card.NextView();
    }

    /// <summary>Near things first, so that they hide what is behind them; figures after all others. Water comes last: it lies over the legs of who fades in it.</summary>
    public void Sort()
    {
        foreach (var batch in _solid)
            batch.Sort();
        foreach (var batch in _transparent)
            batch.Sort();
        _solid.Sort(static (a, b) => (a.IsFigure, a.Nearest).CompareTo((b.IsFigure, b.Nearest)));
        _rigid = _solid.FindIndex(static batch => batch.IsFigure) is >= 0 and var first ? first : _solid.Count;
        Quads.Sort(_eye);
        _transparent.Sort(static (a, b) => (a.Shader.Source.IsWater, b.Nearest).CompareTo((b.Shader.Source.IsWater, a.Nearest)));
    }

    /// <summary>How bright smoke and dust look at a place.</summary>
    public Vector4 DustAt(Vector3 place) => SceneLight.Seen(Daylight + (_lamps?.At(place) ?? Vector4.Zero));

    public bool Sees(in Box bounds) => _frustum.Touches(bounds) && Cover?.Hides(bounds) != true;

    /// <summary>Writes the values of a batch's things one after the other.</summary>
    public void Write(MeshBatch batch, Span<float> into)
    {
        var size = SizeOf(batch.Shader);
        foreach (var data in batch.Data)
        {
            _gathered.AsSpan(data, size).CopyTo(into);
            into = into[size..];
        }
    }

    public static int SizeOf(Shader shader) => (SurfaceProgram.InstanceVectors + shader.Source.ValueCount) * 4;

    /// <summary>A rigid mesh at a place in the world.</summary>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, in Matrix4x4 place)
    {
        var onCard = _card.Get(mesh);
        for (var i = 0; i < mesh.Parts.Length; i++)
        {
            var bounds = mesh.Parts[i].Bounds.Transformed(place);
            if (mesh.Parts.Length > 1 && !Sees(bounds) || MaterialOf(mesh.Parts[i], materials).IsUnseen)
                continue;
            var values = AddPart(onCard, _lamps is null ? mesh.Parts[i] : onCard.SeenFrom(i, place, _eye), materials, bounds);
            WriteRows(place, values);
        }
    }

    /// <summary>A small solid in one colour, such as a splinter. Its light counts as that of a material.</summary>
    public void Add(Mesh mesh, in Matrix4x4 place, Vector4 colour, float glow)
    {
        var bounds = mesh.Bounds.Transformed(place);
        if (IsTiny(bounds) || !Sees(bounds))
            return;
        _plain.Colour = colour;
        _plain.SetNumber("_EmissionIntensity", glow);
        _plain.SetColour("_EmissionColor", colour);
        Add(mesh, _plainOnly, place);
    }

    /// <summary>A figure whose corners follow joints.</summary>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, Transform[] joints, in Box bounds)
    {
        var firstRow = _jointsUsed / 4;
        foreach (var joint in joints)
            AddJoint(joint.Drawn);
        AddFigure(mesh, materials, firstRow, bounds);
    }

    /// <summary>A figure that keeps a pose, at a place in the world.</summary>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, Matrix4x4[] joints, in Matrix4x4 place, in Box bounds)
    {
        var firstRow = _jointsUsed / 4;
        foreach (ref readonly var joint in joints.AsSpan())
            AddJoint(joint * place);
        AddFigure(mesh, materials, firstRow, bounds);
    }

    private void AddJoint(in Matrix4x4 place)
    {
        if (_jointsUsed + PlaceNumbers > _joints.Length)
            Array.Resize(ref _joints, _joints.Length * 2);
        WriteRows(place, _joints.AsSpan(_jointsUsed));
        _jointsUsed += PlaceNumbers;
    }

    private void AddFigure(Mesh mesh, IReadOnlyList<Material> materials, int firstRow, in Box bounds)
    {
        var onCard = _card.Get(mesh);
        if (_lamps is null)
        {
            AddPart(onCard, onCard.Silhouette, materials, bounds)[0] = firstRow;
            return;
        }
        foreach (var part in mesh.Parts)
            if (!MaterialOf(part, materials).IsUnseen)
                AddPart(onCard, part, materials, bounds)[0] = firstRow;
    }

    private Span<float> AddPart(GpuMesh onCard, in MeshPart part, IReadOnlyList<Material> materials, in Box bounds)
    {
        var material = MaterialOf(part, materials);
        var size = SizeOf(material.Shader);
        if (_used + size > _gathered.Length)
            Array.Resize(ref _gathered, _gathered.Length * 2);
        var chosen = _lamps?.For(bounds) ?? new Vector4(LampSet.None);
        BatchFor(onCard, part, material).Add(Rank(bounds), _used, chosen.X != LampSet.None);

        var values = _gathered.AsSpan(_used, size);
        _used += size;
        chosen.CopyTo(values[PlaceNumbers..]);
        for (var i = 0; i < material.Values.Length; i++)
            material.Values[i].CopyTo(values[(PlaceNumbers + 4 + i * 4)..]);
        return values;
    }

    private static Material MaterialOf(in MeshPart part, IReadOnlyList<Material> materials) => materials[Math.Min(part.Material, materials.Count - 1)];

    /// <summary>Smaller than a pixel, from corner to corner.</summary>
    private bool IsTiny(in Box bounds) => bounds.Size.LengthSquared() < PixelSize * PixelSize * Vector3.DistanceSquared(bounds.Center, _eye);

    /// <summary>Near things come first, but large ones late: the ground around the eye is what all else stands before.</summary>
    private float Rank(in Box bounds) => Vector3.Distance(bounds.ClosestPoint(_eye), _eye) + bounds.Size.Length();

    private MeshBatch BatchFor(GpuMesh onCard, in MeshPart part, Material material)
    {
        foreach (var known in onCard.Batches)
            if (known.Fits(part, material))
                return InUse(known);
        var batch = new MeshBatch(onCard, part, material);
        onCard.Batches.Add(batch);
        return InUse(batch);
    }

    private MeshBatch InUse(MeshBatch batch)
    {
        if (batch.View == _view)
            return batch;
        batch.Begin(_view);
        (batch.Shader.Source.IsTransparent ? _transparent : _solid).Add(batch);
        return batch;
    }

    private static void WriteRows(in Matrix4x4 place, Span<float> rows)
    {
        (rows[0], rows[1], rows[2], rows[3]) = (place.M11, place.M21, place.M31, place.M41);
        (rows[4], rows[5], rows[6], rows[7]) = (place.M12, place.M22, place.M32, place.M42);
        (rows[8], rows[9], rows[10], rows[11]) = (place.M13, place.M23, place.M33, place.M43);
    }
}
