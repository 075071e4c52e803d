using System.Runtime.InteropServices;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>The living particles of one effect.</summary>
internal sealed class Swarm(ParticleSystem owner, ParticleSettings settings)
{
    private const float SkinDepth = 0.005f; // a bounced particle starts this far from what it hit

    private readonly List<Particle> _particles = [];
    private readonly List<ParticleHit> _hits = [];

    public int Count => _particles.Count;

    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(_particles);

    /// <summary>What was touched since the last step.</summary>
    public List<ParticleHit> Hits => _hits;

    public void Clear()
    {
        _particles.Clear();
        _hits.Clear();
    }

    /// <summary>Adds one particle, unless there are too many.</summary>
    public void Add(Vector3 position, Vector3 velocity, float size, Quaternion? facing = null)
    {
        if (_particles.Count >= settings.max)
            return;
        _particles.Add(new Particle
        {
            Position = position,
            Velocity = velocity,
            Colour = settings.colour.Draw(),
            Life = Math.Max(0.001f, settings.life.Draw()),
            Size = size,
            Angle = facing is null ? settings.angle.Draw() : 0,
            Spin = settings.spin.Draw() * (Platform.Chance.Value < 0.5f ? -1 : 1),
            Axis = settings.solid == "" ? Vector3.UnitZ : Vector3.Normalize(Platform.Chance.InBall() + new Vector3(0, 0.001f, 0)),
            Facing = facing,
        });
    }

    public void Step(float seconds, in Matrix4x4 toWorld)
    {
        var particles = CollectionsMarshal.AsSpan(_particles);
        var slower = settings.drag > 0 ? MathF.Exp(-settings.drag * seconds) : 1;
        var fall = Physics.Physics.Gravity * (settings.gravity * seconds);
        var meets = settings.meets != LayerMask.None;
        for (var i = particles.Length - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            var isAlive = particle.Age < particle.Life;
            if (isAlive)
            {
                particle.Velocity = (particle.Velocity + fall) * slower;
                particle.Angle += particle.Spin * seconds;
                isAlive = !meets || !Meet(ref particle, seconds, toWorld);
                particle.Position += particle.Velocity * seconds;
            }
            if (isAlive)
                continue;
            particle = particles[^1];
            particles = particles[..^1];
        }
        CollectionsMarshal.SetCount(_particles, particles.Length);
    }

    /// <summary>True if the particle ends at what lies in its way.</summary>
    private bool Meet(ref Particle particle, float seconds, in Matrix4x4 toWorld)
    {
        var from = settings.IsInWorld ? particle.Position : Vector3.Transform(particle.Position, toWorld);
        var way = (settings.IsInWorld ? particle.Velocity : Vector3.TransformNormal(particle.Velocity, toWorld)) * seconds;
        var length = way.Length();
        if (length < 1e-5f || !Physics.Physics.Ray(from, way, out var hit, length, settings.meets))
            return false;

        if (particle.Met.Add(hit.Collider))
            _hits.Add(new ParticleHit(owner, hit.Collider, hit.Point, hit.Normal));
        if (settings.bounce <= 0 || !settings.IsInWorld)
            return true;
        var into = Vector3.Dot(particle.Velocity, hit.Normal);
        particle.Velocity = (particle.Velocity - hit.Normal * into) * (0.5f + settings.bounce / 2) - hit.Normal * (into * settings.bounce);
        particle.Position = hit.Point + hit.Normal * SkinDepth;
        return false;
    }
}
