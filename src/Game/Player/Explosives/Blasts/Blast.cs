using Engine.Physics;

namespace Korvath;

/// <summary>What a blast does to all that it reaches: it pushes what lies loose and sets off what can burst. Its kinds know whom it hurts.
/// No wall stops it. It hurts once for each tagged collider, so nearly always body and head: its damage counts on that.</summary>
public abstract class Blast(GameObject source)
{
    protected const string PlayerTag = "Player";

    /// <summary>In m/s. An empty cartridge would leave the world.</summary>
    private const float FastestPush = 25;

    /// <summary>A death can be a blast of its own, so each has its own lists.</summary>
    private static readonly Stack<Reach> Spare = [];

    public float Radius { get; init; }

    /// <summary>Acts for one step: 5000 gives the chest of a fallen walker 10 m/s.</summary>
    public float Force { get; init; }

    public int Damage { get; init; }

    protected GameObject Source => source;

    protected Vector3 Center { get; private set; }

    /// <summary>Metres by which the push seems to come from below.</summary>
    protected virtual float Upwards => 0;

    public virtual void Burst()
    {
        Center = source.Transform.Position;
        var reach = Spare.TryPop(out var spare) ? spare : new Reach();
        Physics.OverlapSphere(Center, Radius, reach.Colliders);
        foreach (var collider in reach.Colliders)
            if (collider.Exists() && !IsOwn(collider))
                Treat(collider, reach.Pushed);
        reach.Colliders.Clear();
        reach.Pushed.Clear();
        Spare.Push(reach);
    }

    /// <summary>Comes once for each collider in reach: a unit has two.</summary>
    protected abstract void Hurt(Collider collider);

    /// <summary>True for a loose thing that answers in its own way instead of being pushed.</summary>
    protected virtual bool Answers(RigidBody body) => false;

    /// <summary>How much of it reaches a place: 1 in its middle, 0 at its rim.</summary>
    protected float ShareAt(Vector3 place) => Math.Max(0, Radius - Vector3.Distance(Center, place)) / Radius;

    protected Vector3 PushAt(Vector3 place) => place == Center ? Vector3.Zero : Vector3.Normalize(place - Center) * Force;

    private void Treat(Collider collider, List<RigidBody> pushed)
    {
        var thing = collider.GameObject;
        if (collider.Body.OrNone() is { } body && thing.Tag != ParticleManager.enemyImpactTag && !pushed.Contains(body))
        {
            pushed.Add(body);
            if (!Answers(body))
                body.AddExplosion(Math.Min(Force, FastestPush * body.Mass / Time.FixedStep), Center, Radius, Upwards);
        }
        if (!ExplosiveProp.TrySetOff(thing))
            Hurt(collider);
    }

    private bool IsOwn(Collider collider) => collider.GameObject == source || collider.Body.OrNone()?.GameObject == source;

    private sealed class Reach
    {
        public readonly List<Collider> Colliders = [];
        public readonly List<RigidBody> Pushed = [];
    }
}
