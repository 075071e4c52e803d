using Engine.Scenes;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>A collider's form as the solver and the queries know it: a box with rounded edges, or the hull of some corners.</summary>
internal sealed class ColliderShape(Collider collider) : RigidBodyShape
{
    private Vector3 _core;
    private float _radius;
    private VertexSupportMap _hull;
    private bool _isHull;
    private Vector3 _offset;
    private Quaternion _turn = Quaternion.Identity;
    private bool _isOffset;

    public Collider Collider => collider;

    /// <summary>Metres by which the box around the shape is wider than needed, so that small moves leave the tree as it is.</summary>
    public float Slack { get; set; }

    /// <summary>Without a solver's body a shape carries its place in the world itself.</summary>
    private Vector3 Position => RigidBody is null ? Vector3.Zero : RigidBody.Data.Position;

    private Quaternion Rotation => RigidBody is null ? Quaternion.Identity : RigidBody.Data.Orientation;

    /// <summary>Half the size of the form, rounding included.</summary>
    public Vector3 Extents { get; private set; }

    /// <summary>Has other measures than when its body was last weighed.</summary>
    public bool IsReformed { get; set; }

    /// <summary>Roughly, in cubic metres.</summary>
    public float Volume => 8 * Extents.X * Extents.Y * Extents.Z * (_radius > 0 ? 0.6f : 1);

    public void SetRounded(Vector3 core, float radius)
    {
        (_core, _radius, _isHull) = (core, radius, false);
        Extents = core + new Vector3(radius);
        IsReformed = true;
    }

    public void SetHull(ReadOnlySpan<JVector> corners)
    {
        (_hull, _isHull) = (new VertexSupportMap(corners), true);
        var box = Box.Empty;
        foreach (var corner in corners)
            box = box.With((Vector3)corner);
        Extents = box.Extents;
        IsReformed = true;
    }

    public void SetOffset(Vector3 offset, Quaternion turn)
    {
        (_offset, _turn) = (offset, turn);
        _isOffset = offset != Vector3.Zero || turn != Quaternion.Identity;
    }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        if (!_isOffset)
        {
            SupportForm(direction, out result);
            return;
        }
        SupportForm(JVector.ConjugatedTransform(direction, _turn), out var local);
        result = JVector.Transform(local, _turn) + _offset;
    }

    public override void GetCenter(out JVector point)
    {
        if (!_isHull)
        {
            point = _offset;
            return;
        }
        _hull.GetCenter(out point);
        if (_isOffset)
            point = JVector.Transform(point, _turn) + _offset;
    }

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        if (_isHull)
        {
            base.CalculateBoundingBox(orientation, position, out box);
        }
        else
        {
            var turn = (Quaternion)orientation;
            var rows = Matrix4x4.CreateFromQuaternion(turn * _turn);
            var reach = new Vector3(
                MathF.Abs(rows.M11) * _core.X + MathF.Abs(rows.M21) * _core.Y + MathF.Abs(rows.M31) * _core.Z,
                MathF.Abs(rows.M12) * _core.X + MathF.Abs(rows.M22) * _core.Y + MathF.Abs(rows.M32) * _core.Z,
                MathF.Abs(rows.M13) * _core.X + MathF.Abs(rows.M23) * _core.Y + MathF.Abs(rows.M33) * _core.Z) + new Vector3(_radius);
            var center = position + Vector3.Transform(_offset, turn);
            box = new JBoundingBox(center - reach, center + reach);
        }
        box.Min -= new JVector(Slack);
        box.Max += new JVector(Slack);
    }

    /// <summary>The tight box around the shape where it stands now.</summary>
    public Box GetBounds()
    {
        var slack = Slack;
        Slack = 0;
        CalculateBoundingBox(Rotation, Position, out var box);
        Slack = slack;
        return new Box(box.Min, box.Max);
    }

    /// <summary>Resistance to turning about the form's own axes, for a mass of 1.</summary>
    public Vector3 GetInertia()
    {
        var squares = Extents * Extents;
        return new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) * (_radius > 0 ? 0.2f : 1f / 3);
    }

    public bool Overlaps(ColliderShape other) =>
        NarrowPhase.Overlap(new Form(this), new Form(other), Rotation, other.Rotation, Position, other.Position);

    public bool Overlaps<T>(in T form, in JVector position, in JQuaternion rotation) where T : ISupportMappable =>
        NarrowPhase.Overlap(form, new Form(this), rotation, Rotation, position, Position);

    /// <summary>False if they overlap. The normal leads from the form to this shape.</summary>
    public bool Distance<T>(in T form, in JVector position, out JVector onForm, out JVector onShape, out JVector normal, out float distance) where T : ISupportMappable =>
        NarrowPhase.Distance(form, new Form(this), JQuaternion.Identity, Rotation, position, Position, out onForm, out onShape, out normal, out distance);

    /// <summary>How deep a form lies in this shape. The normal leads from the form to this shape.</summary>
    public bool Depth<T>(in T form, in JVector position, out JVector point, out JVector normal, out float depth) where T : ISupportMappable =>
        NarrowPhase.MprEpa(form, new Form(this), JQuaternion.Identity, Rotation, position, Position, out _, out point, out normal, out depth);

    /// <summary>Where a form that moves by a vector first touches this shape: at a fraction of the way, 0 if it overlaps at the start.</summary>
    public bool Sweep<T>(in T form, in JVector position, in JQuaternion rotation, in JVector by, out JVector point, out JVector normal, out float fraction) where T : ISupportMappable =>
        NarrowPhase.Sweep(form, new Form(this), rotation, Rotation, position, Position, by, JVector.Zero, out _, out point, out normal, out fraction);

    public bool SweepFrom(Vector3 back, ColliderShape other, out JVector point, out JVector normal, out float fraction) =>
        NarrowPhase.Sweep(new Form(this), new Form(other), Rotation, other.Rotation, Position + back, other.Position, -back, JVector.Zero, out _, out point, out normal, out fraction);

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda) =>
        NarrowPhase.RayCast(new Form(this), origin, direction, out lambda, out normal);

    private void SupportForm(in JVector direction, out JVector result)
    {
        if (_isHull)
        {
            _hull.SupportMap(direction, out result);
            return;
        }
        result = new JVector(MathF.CopySign(_core.X, direction.X), MathF.CopySign(_core.Y, direction.Y), MathF.CopySign(_core.Z, direction.Z));
        if (_radius > 0)
            result += JVector.NormalizeSafe(direction) * _radius;
    }

    /// <summary>The shape as a value, so that the compiler makes direct calls of it.</summary>
    private readonly struct Form(ColliderShape shape) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result) => shape.SupportMap(direction, out result);

        public void GetCenter(out JVector point) => shape.GetCenter(out point);
    }
}
