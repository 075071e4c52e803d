using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>An effect of many small pictures or solids that live briefly.
/// Showing its object starts it anew, unless the content says otherwise; hiding it takes its particles away.</summary>
public sealed class ParticleSystem : Renderer
{
    private static readonly Material Plain = new(Shader.Find("particle")!);
    private static readonly Material PlainRibbon = new(Shader.Find("line")!);
    private static readonly Area Piece = new(new Vector2(-0.5f), new Vector2(0.5f));

    [Authored] private ParticleSettings settings = new();
    [Authored, Optional] private Material? trailMaterial = PlainRibbon;

    private Swarm? _swarm;
    private bool _runs;
    private bool _hasBurst;
    private bool _isInWindow;
    private float _time; // since playing began, less the delay
    private float _owed; // parts of particles that the rate has not yet brought
    private Vector3 _lastPlace;

    public ParticleSystem() => SharedMaterial = Plain;

    /// <summary>Running, or with living particles.</summary>
    public bool IsPlaying => _runs || ParticleCount > 0;

    /// <summary>New particles come now.</summary>
    public bool IsEmitting => _runs && Emits;

    /// <summary>Off, no new particles come while those in flight live on.</summary>
    public bool Emits { get; set; } = true;

    public bool Loops
    {
        get => settings.loop;
        set => settings.loop = value;
    }

    /// <summary>Particles a second.</summary>
    public float Rate
    {
        get => settings.rate;
        set => Set(ref settings.rate, value);
    }

    /// <summary>Seconds from playing to the first particle.</summary>
    public float Delay
    {
        get => settings.delay;
        set => Set(ref settings.delay, value);
    }

    /// <summary>Seconds for which it emits, or of one round if it loops.</summary>
    public float Duration
    {
        get => settings.duration;
        set => Set(ref settings.duration, value);
    }

    /// <summary>Seconds that a particle lives.</summary>
    public FloatRange Life
    {
        get => settings.life;
        set => Set(ref settings.life, value);
    }

    /// <summary>Metres.</summary>
    public FloatRange Size
    {
        get => settings.size;
        set => Set(ref settings.size, value);
    }

    /// <summary>Metres along each of a particle's own axes, the same for all.</summary>
    public Vector3 SizeByAxis
    {
        get => settings.stretch * settings.size.From;
        set
        {
            if (!IsValid(value))
                return;
            settings.size = 1;
            settings.stretch = value;
        }
    }

    public ColourRange StartColour
    {
        get => settings.colour;
        set => settings.colour = value;
    }

    /// <summary>Multiplied with the start colour over each particle's life; none leaves it as it is.</summary>
    public ColourGradient? ColoursOverLife
    {
        get => settings.over;
        set => settings.over = value;
    }

    /// <summary>Scales the place from which particles come; x is its width.</summary>
    public Vector3 EmitterScale
    {
        get => settings.fromScale;
        set => settings.fromScale = IsValid(value) ? value : settings.fromScale;
    }

    /// <summary>The figure or model from whose surface particles come, if the content asks for one.</summary>
    public Renderer? Surface { get; set; }

    /// <summary>What the ribbons behind the particles are drawn with, if they have any.</summary>
    public Material? TrailMaterial
    {
        get => trailMaterial;
        set => trailMaterial = value;
    }

    /// <summary>Around all living particles, wherever they have flown.</summary>
    public override Box Bounds
    {
        get
        {
            var bounds = Box.Empty;
            foreach (ref readonly var particle in Swarm.Particles)
                bounds = bounds.With(Box.Around(particle.Position, new Vector3(particle.Size * Math.Max(1, settings.grow))));
            return settings.IsInWorld ? bounds : bounds.Transformed(Transform.Drawn);
        }
    }

    public override Box LocalBounds => Box.Empty;

    public int ParticleCount => _swarm?.Count ?? 0;

    internal ParticleSettings Settings => settings;

    internal Swarm Swarm => _swarm ??= new Swarm(this, settings);

    /// <summary>Starts from the beginning; a loop that runs goes on.</summary>
    public void Play()
    {
        if (_runs && settings.loop)
            return;
        _runs = true;
        _hasBurst = false;
        _time = -settings.delay;
        _owed = 0;
        _lastPlace = Transform.Position;
    }

    /// <summary>No new particles; living ones finish.</summary>
    public void Stop() => _runs = false;

    /// <summary>Takes all living particles away.</summary>
    public void Clear() => _swarm?.Clear();

    /// <summary>One particle at a place in the world that lies flat on its turn's x and y; works whether or not the effect plays.</summary>
    public void Emit(Vector3 point, Quaternion rotation)
    {
        if (!settings.IsInWorld)
            (point, rotation) = (Transform.InversePoint(point), Quaternion.Inverse(Transform.Rotation) * rotation);
        Swarm.Add(point, Vector3.Zero, settings.size.Draw(), rotation);
    }

    internal override void AddTo(ViewBatches view)
    {
        if (!_isInWindow)
            new ParticlePicture(view, settings, SharedMaterial, trailMaterial).Draw(Swarm.Particles, Transform.Drawn, Transform.Rotation);
    }

    /// <summary>On a canvas a metre is a pixel, and particles are flat.</summary>
    internal void Paint(Painter painter, float alpha, float scale)
    {
        foreach (ref readonly var particle in Swarm.Particles)
        {
            var (size, colour, left) = settings.LookOf(particle);
            var place = Matrix4x4.CreateScale(settings.stretch * size) * Matrix4x4.CreateRotationZ(particle.Angle * Turn.ToRadians)
                * Matrix4x4.CreateTranslation(particle.Position);
            painter.Place(settings.IsInWorld ? place : place * Transform.World, alpha * left, scale, null);
            if (settings.sprite?.Sprite is { } sprite)
                painter.Picture(sprite, Piece, colour, Piece);
            else
                painter.Plain(Piece, colour);
        }
    }

    internal void Step()
    {
        if (!_runs && ParticleCount == 0)
            return;
        var seconds = _isInWindow ? Time.RealDelta : Time.Delta;
        if (ParticleCount > 0)
            Swarm.Step(seconds, Transform.World);
        if (_runs)
            EmitFor(seconds);
        _lastPlace = Transform.Position;
    }

    /// <summary>Each collider that a particle touched goes to all components of this object. One of them may hide it meanwhile, which ends the list.</summary>
    internal void TellHits()
    {
        if (_swarm is not { Hits: { Count: > 0 } hits })
            return;
        for (var i = 0; i < hits.Count; i++)
        {
            var hit = hits[i];
            for (var j = 0; j < GameObject.ComponentList.Count && IsRunning; j++)
                Tell(GameObject.ComponentList[j], hit);
        }
        hits.Clear();
    }

    protected internal override void OnEnabled()
    {
        _isInWindow = Canvas.IsAround(this);
        if (settings.playOnShow)
            Play();
    }

    protected internal override void OnDisabled()
    {
        Stop();
        Clear();
    }

    private static void Tell(Component component, in ParticleHit hit)
    {
        try
        {
            component.OnParticleHit(hit);
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    private void EmitFor(float seconds)
    {
        _time += seconds;
        if (_time < 0)
            return;
        if (!_hasBurst && Emits)
            EmitMany((int)MathF.Round(settings.burst.Draw()));
        _hasBurst = true;

        if (Emits)
        {
            _owed += settings.rate * seconds;
            var count = (int)_owed;
            _owed -= count;
            EmitMany(count);
        }
        if (_time < settings.duration)
            return;
        _runs = settings.loop;
        _hasBurst = false;
        _time = 0;
    }

    /// <summary>Spread along the way that the emitter went in this frame, so that fast ones leave no gaps.</summary>
    private void EmitMany(int count)
    {
        var world = Transform.World;
        var scale = MathF.Abs(Transform.Scale.X);
        for (var i = 0; i < count; i++)
        {
            if (settings.from.Kind == EmitterKind.Surface)
            {
                EmitFromSurface(scale);
                continue;
            }
            var (place, direction) = settings.from.Draw();
            place *= settings.fromScale;
            var velocity = direction * settings.speed.Draw();
            if (settings.IsInWorld)
            {
                place = Vector3.Transform(place, world) + (_lastPlace - world.Translation) * (i / (float)count);
                velocity = Transform.Direction(velocity) * scale;
            }
            Swarm.Add(place, velocity, settings.size.Draw() * (settings.IsInWorld ? scale : 1));
        }
    }

    private void EmitFromSurface(float scale)
    {
        if (!Surface.Exists() || SurfacePoint.Draw(Surface) is not var (place, direction))
            return;
        var velocity = direction * settings.speed.Draw() * scale;
        if (!settings.IsInWorld)
            (place, velocity) = (Transform.InversePoint(place), Transform.InverseDirection(velocity));
        Swarm.Add(place, velocity, settings.size.Draw() * (settings.IsInWorld ? scale : 1));
    }

    private static bool IsValid(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z) && value is { X: >= 0, Y: >= 0, Z: >= 0 };

    private void Set(ref float present, float value)
    {
        if (float.IsFinite(value) && value >= 0)
            present = value;
        else
            Refuse(value);
    }

    private void Set(ref FloatRange present, FloatRange value)
    {
        if (value.IsValid)
            present = value;
        else
            Refuse(value);
    }

    private void Refuse(object value) => Log.Once(LogLevel.Warning, $"'{Name}' can't take the value {value} for its particles.", this);
}
