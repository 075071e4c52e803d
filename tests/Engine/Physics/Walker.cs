using Engine.Physics;
using Engine.Scenes;

namespace Tests.Physics;

/// <summary>Walks from point to point as a player does: a set speed, a press on the ground, gravity in the air.</summary>
public sealed class Walker : Component
{
    private readonly Queue<Vector3> _way = [];
    private float _fall;

    public Mover Mover { get; private set; } = null!;

    public float Speed { get; set; } = 6;

    public bool IsThere => _way.Count == 0;

    /// <summary>Tags of all that was walked on and into, in order.</summary>
    public List<string> Surfaces { get; } = [];

    /// <summary>Fastest change of the vertical speed from step to step, while it stands on the ground.</summary>
    public float Jolt { get; set; }

    public static Walker At(Vector3 foot)
    {
        var item = new GameObject("walker") { Layer = Layers.Find("Player")!.Value }.Copy(foot + new Vector3(0, 1.05f, 0), Quaternion.Identity);
        var walker = item.AddComponent<Walker>();
        walker.Mover = item.AddComponent<Mover>();
        walker.Mover.Height = 2.1f;
        return walker;
    }

    public void Go(params ReadOnlySpan<(float X, float Z)> points)
    {
        foreach (var (x, z) in points)
            _way.Enqueue(new Vector3(x, 0, z));
    }

    public void Jump() => _fall = 8;

    protected override void OnFixedUpdate()
    {
        var step = Vector3.Zero;
        if (_way.TryPeek(out var goal))
        {
            var way = (goal - Transform.Position) with { Y = 0 };
            step = way.Length() > Speed * Time.FixedStep ? Vector3.Normalize(way) * Speed : way / Time.FixedStep;
            if (way.Length() < 0.01f)
                _way.Dequeue();
        }
        if (Mover.IsGrounded && _fall <= 0)
            _fall = -Speed * 0.75f;
        _fall -= 20 * Time.FixedStep;
        var before = Mover.Velocity.Y;
        Mover.Move((step + new Vector3(0, _fall, 0)) * Time.FixedStep);
        if (Mover.IsGrounded)
            Jolt = Math.Max(Jolt, MathF.Abs(Mover.Velocity.Y - before));
    }

    protected override void OnMoverHit(MoverHit hit)
    {
        if (Surfaces.LastOrDefault() != hit.GameObject.Tag)
            Surfaces.Add(hit.GameObject.Tag);
    }
}
