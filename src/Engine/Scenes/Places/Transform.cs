using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Place, turn and size of an object, relative to its parent. y is up, +z forward, +x right, angles in degrees.</summary>
public class Transform : Component
{
    internal readonly List<Transform> ChildList = [];

    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _isStale = true;

    /// <summary>Called when the world pose may have changed since it was last read, or the layer.</summary>
    internal Action<Transform>? Moved { get; set; }

    public Transform? Parent { get; private set; }

    public TransformChildren Children => new(ChildList);

    public int ChildCount => ChildList.Count;

    public Transform this[int child] => ChildList[child];

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value || !IsSound(value.X + value.Y + value.Z, "place"))
                return;
            _localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;
            var turn = Quaternion.Normalize(value);
            if (!IsSound(turn.X + turn.Y + turn.Z + turn.W, "rotation"))
                return;
            _localRotation = turn;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value || !IsSound(value.X + value.Y + value.Z, "size"))
                return;
            _localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees, turned about z, then x, then y; read back from 0 to 360.</summary>
    public Vector3 LocalAngles
    {
        get => Turn.ToAngles(_localRotation);
        set => LocalRotation = Turn.FromAngles(value);
    }

    public Vector3 Angles
    {
        get => Turn.ToAngles(Rotation);
        set => Rotation = Turn.FromAngles(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.InversePoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return _rotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The size in the world, measured along the object's own axes.</summary>
    public Vector3 Scale
    {
        get
        {
            var world = World;
            var size = new Vector3(Row(world, 0).Length(), Row(world, 1).Length(), Row(world, 2).Length());
            return world.GetDeterminant() < 0 ? size with { X = -size.X } : size;
        }
    }

    /// <summary>From the object's own space into the world's.</summary>
    public Matrix4x4 World
    {
        get
        {
            Refresh();
            return _world;
        }
    }

    /// <summary>Set by what moves in fixed steps; pictures then show it and all below it between its last two places.</summary>
    public StepTrail? Trail { get; set; }

    /// <summary>As <see cref="World"/>, but where the picture shows it.</summary>
    public Matrix4x4 Drawn
    {
        get
        {
            for (var level = this; level is not null; level = level.Parent)
                if (level.Trail is { } trail)
                    return World * trail.ToPicture();
            return World;
        }
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Turn.Towards(value, Rotation);
    }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Transform Root => Parent is null ? this : Parent.Root;

    /// <summary>The place among its siblings; writing is clamped.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            OnTreeChanged();
        }
    }

    private List<Transform>? Siblings => Parent?.ChildList ?? GameObject.Scene?.RootList;

    /// <summary>Hangs the object below another, or at the top of its scene. Keeps its place in the world unless told otherwise.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent) || IsAboveOrSame(parent))
            return;

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, Scale) : default;
        Link(parent);
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent is null ? scale : Divide(scale, parent.Scale);
        }
        MarkMoved();
        Lifecycle.OnMovedInTree(this);
        OnTreeChanged();
    }

    /// <summary>Writes the tree alone: no hook runs, no pose changes.</summary>
    internal void Link(Transform? parent)
    {
        Siblings?.Remove(this);
        var oldParent = Parent;
        Parent = parent;
        if (parent is not null)
            parent.ChildList.Add(this);
        else
            GameObject.Scene?.RootList.Add(this);
        oldParent?.OnTreeChanged();
    }

    /// <summary>The child at a path such as "root/icon", hidden ones included.</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.ChildList.Find(child => child.GameObject.Name == name);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of this name below, at any depth, hidden ones included.</summary>
    public Transform? FindBelow(string name)
    {
        foreach (var child in ChildList)
            if (child.GameObject.Name == name)
                return child;
        foreach (var child in ChildList)
            if (child.FindBelow(name) is { } found)
                return found;
        return null;
    }

    public bool IsAboveOrSame(Transform? other)
    {
        for (; other is not null; other = other.Parent)
            if (ReferenceEquals(other, this))
                return true;
        return false;
    }

    /// <summary>A point of the object's own space in the world.</summary>
    public Vector3 Point(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 InversePoint(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>A direction turned into the world; its length stays.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 InverseDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Turns +z towards a point; a point at the object's own place changes nothing.</summary>
    public void LookAt(Vector3 point) => Forward = point - Position;

    /// <summary>Turns by angles about the object's own axes, or the world's.</summary>
    public void Rotate(Vector3 angles, bool inWorld = false)
    {
        if (inWorld)
            Rotation = Turn.FromAngles(angles) * Rotation;
        else
            LocalRotation *= Turn.FromAngles(angles);
    }

    /// <summary>The local matrix; elements of the interface derive theirs from their rectangle.</summary>
    protected virtual Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(_localRotation);
            matrix.M11 *= _localScale.X; matrix.M12 *= _localScale.X; matrix.M13 *= _localScale.X;
            matrix.M21 *= _localScale.Y; matrix.M22 *= _localScale.Y; matrix.M23 *= _localScale.Y;
            matrix.M31 *= _localScale.Z; matrix.M32 *= _localScale.Z; matrix.M33 *= _localScale.Z;
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    /// <summary>Children were added, removed or put into another order.</summary>
    protected virtual void OnTreeChanged() => Parent?.OnTreeChanged();

    internal void MarkTreeChanged() => OnTreeChanged();

    /// <summary>Takes over the local pose of another object's transform.</summary>
    protected internal virtual void CopyPlace(Transform original)
    {
        _localPosition = original._localPosition;
        _localRotation = original._localRotation;
        _localScale = original._localScale;
    }

    /// <summary>The pose is read anew from here down.</summary>
    protected internal void MarkMoved()
    {
        if (_isStale)
            return;
        _isStale = true;
        Moved?.Invoke(this);
        foreach (var child in ChildList)
            child.MarkMoved();
    }

    private void Refresh()
    {
        if (!_isStale)
            return;
        var local = LocalMatrix;
        if (Parent is null)
        {
            _world = local;
            _rotation = _localRotation;
        }
        else
        {
            _world = local * Parent.World;
            _rotation = Parent._rotation * _localRotation;
        }
        _isStale = false;
    }

    /// <summary>A single number that isn't finite would spoil all that hangs below, and the whole physics world.</summary>
    private bool IsSound(float sum, string what)
    {
        if (float.IsFinite(sum))
            return true;
        Log.Once(LogLevel.Warning, $"The {what} given to '{GameObject.Name}' isn't finite and is ignored.", GameObject);
        return false;
    }

    private static Vector3 Row(in Matrix4x4 m, int row) => row switch
    {
        0 => new(m.M11, m.M12, m.M13),
        1 => new(m.M21, m.M22, m.M23),
        _ => new(m.M31, m.M32, m.M33),
    };

    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? a.X : a.X / b.X, b.Y == 0 ? a.Y : a.Y / b.Y, b.Z == 0 ? a.Z : a.Z / b.Z);
}
