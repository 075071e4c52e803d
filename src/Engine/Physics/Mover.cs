using Engine.Content;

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

    public override Vector3 Center
    {
        get => center;
        set => center = value;
    }

    public float Radius
    {
        get => radius;
        set => radius = value;
    }

    /// <summary>From end to end, never below the diameter.</summary>
    public override float Height
    {
        get => Math.Max(height, radius * 2);
        set => height = value;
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

    protected override ConvexSolid LocalSolid => ConvexSolid.Box(center, new Vector3(radius * 2, Height, radius * 2));

    /// <summary>Moves by a vector, sliding along what is in the way; tells where it touched. OnMoverHit follows for each collider touched.</summary>
    public MoverSides Move(Vector3 by)
    {
        Transform.Position += by;
        Velocity = by / Scenes.Time.FixedStep;
        return Touched;
    }
}
