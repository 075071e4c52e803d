using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Where a mover touched something during its last move.</summary>
[Flags]
public enum MoverSides
{
    None = 0,
    Below = 1,
    Above = 2,
    Around = 4,
}

/// <summary>A standing capsule that is moved by a vector and slides along what it meets. Writing its object's place is a teleport.</summary>
public sealed class Mover : Collider
{
    [Authored] private Vector3 center;
    [Authored] private float radius = 0.5f;
    [Authored] private float height = 2;
    [Authored] private float stepHeight = 0.35f;
    [Authored] private float steepest = 50;

    private readonly MoverWalk _walk;
    private Vector3 _place;

    public Mover() => _walk = new MoverWalk(this);

    public override Vector3 Center
    {
        get => center;
        set => Reform(ref center, value);
    }

    public float Radius
    {
        get => radius;
        set => Reform(ref radius, value);
    }

    /// <summary>From end to end, never below the diameter.</summary>
    public override float Height
    {
        get => Math.Max(height, radius * 2);
        set => Reform(ref height, value);
    }

    /// <summary>The highest step it climbs.</summary>
    public float StepHeight
    {
        get => stepHeight;
        set => stepHeight = value;
    }

    /// <summary>The steepest slope it walks on, in degrees.</summary>
    public float Steepest
    {
        get => steepest;
        set => steepest = value;
    }

    /// <summary>What the last move touched.</summary>
    public MoverSides Touched { get; private set; }

    /// <summary>The last move touched something below.</summary>
    public bool IsGrounded => (Touched & MoverSides.Below) != 0;

    /// <summary>The speed at which the last move really went.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>It is pressed between solids, and no way leads out.</summary>
    public bool IsWedged => _walk.IsWedged(WorldCenter);

    /// <summary>It could be so many metres higher where it stands.</summary>
    public bool HasRoomAbove(float metres) => _walk.HasRoomAbove(WorldCenter, metres);

    protected override ConvexSolid LocalSolid => ConvexSolid.Capsule(center, radius, new Vector3(0, Height / 2 - radius, 0));

    /// <summary>Moves by a vector, sliding along what is in the way, and tells where it touched. OnMoverHit is called for each collider touched.</summary>
    public MoverSides Move(Vector3 by)
    {
        if (!IsRunning || !float.IsFinite(by.X + by.Y + by.Z))
            return MoverSides.None;
        PhysicsSystem.Current.Colliders.Update();
        if (Role == ColliderRole.Absent)
            return MoverSides.None;

        var wasPlaced = Transform.Position != _place;
        if (wasPlaced)
            Transform.Trail?.Restart();
        var start = WorldCenter;
        var end = _walk.Move(start, by, isStanding: IsGrounded && !wasPlaced && by.Y <= 0);
        Shift(end - start);
        Velocity = (end - start) / Math.Max(Time.Delta, 1e-4f);
        Touched = _walk.Sides;
        TellHits();
        return Touched;
    }

    private protected override bool Form(ColliderShape shape, Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        var size = Math.Abs(radius) * Math.Max(scale.X, scale.Z);
        shape.SetRounded(new Vector3(0, Math.Max(0, Height * scale.Y / 2 - size), 0), size);
        return IsSize(size);
    }

    private protected override void OnPresent()
    {
        _place = Transform.Position;
        Transform.Trail = new StepTrail(Transform) { TurnsFreely = true };
        PhysicsSystem.Current.Movers.Add(this);
    }

    private protected override void OnAbsent()
    {
        Transform.Trail = null;
        Touched = MoverSides.None;
        PhysicsSystem.Current.Movers.Remove(this);
    }

    /// <summary>After a fixed step: goes with the ground it stands on and gives way to what presses against it.</summary>
    internal void EndStep()
    {
        if (Transform.Position != _place)
            Transform.Trail?.Restart();
        else if (Role != ColliderRole.Absent)
            Shift(_walk.GiveWay(WorldCenter));
        Transform.Trail?.Step();
    }

    private void Shift(Vector3 by)
    {
        if (by != Vector3.Zero)
            Transform.Position += by;
        _place = Transform.Position;
    }

    private void TellHits()
    {
        for (var i = 0; i < _walk.Hits.Count; i++)
            for (var j = 0; j < GameObject.ComponentList.Count; j++)
                if (GameObject.ComponentList[j] is { IsRunning: true } component && _walk.Hits[i].Collider.IsPresent)
                    Tell(component, _walk.Hits[i]);
    }

    private static void Tell(Component component, MoverHit hit)
    {
        try
        {
            component.OnMoverHit(hit);
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }
}
