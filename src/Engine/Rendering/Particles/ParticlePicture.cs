using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Shows the particles of one effect to one camera.</summary>
internal readonly ref struct ParticlePicture(ViewBatches view, ParticleSettings settings, Material? material, Material? trailMaterial)
{
    private const string Tint = "_EmisColor";

    /// <summary>Smoke grows while it fades, so what nobody sees any more would cost the most.</summary>
    private const float LeastSeen = 0.012f;

    /// <summary>Metres. Blood stays smaller: it must not thin out before the face that one aims at.</summary>
    private const float CloudSize = 0.8f;

    private readonly bool _adds = settings.blend == ParticleBlend.Add;
    private readonly Texture? _picture = material?.Texture ?? settings.sprite;
    private readonly Mesh? _solid = settings.solid == "" ? null : ParticleSolids.Find(settings.solid);
    private readonly QuadKind _kind = settings.size.To * Math.Max(1, settings.grow) > CloudSize ? QuadKind.Cloud : QuadKind.Fleeting;
    private readonly Vector4 _tint = material?.GetColour(Tint) ?? Vector4.One;
    private readonly Vector4 _trailTint = trailMaterial?.GetColour(Tint) ?? Vector4.One;

    public void Draw(ReadOnlySpan<Particle> particles, in Matrix4x4 toWorld, Quaternion turn)
    {
        foreach (ref readonly var particle in particles)
        {
            var (size, colour, left) = settings.LookOf(particle);
            var position = settings.IsInWorld ? particle.Position : Vector3.Transform(particle.Position, toWorld);
            if (settings.nearest > 0)
                size *= Math.Min(1, Vector3.Distance(position, view.Eye) / settings.nearest);
            if (settings.trail > 0)
                DrawTrail(particle, position, turn, size, colour with { W = colour.W * left });
            if (_solid is not null)
                DrawSolid(particle, position, turn, size * left, colour);
            else
                DrawFlat(particle, position, turn, size, colour * _tint with { W = _tint.W * left });
        }
    }

    /// <summary>Fades light around the eye: who stands in a pillar of it would see the world through a sheet.</summary>
    private float SeenFromOutside(Vector3 position, float width)
    {
        var way = position - view.Eye;
        return Math.Clamp(new Vector2(way.X, way.Z).Length() / width - 1, 0, 1);
    }

    /// <summary>Solids can't turn transparent: they shrink.</summary>
    private void DrawSolid(in Particle particle, Vector3 position, Quaternion turn, float size, Vector4 colour)
    {
        var rotation = Turn.About(particle.Axis, particle.Angle);
        if (!settings.IsInWorld)
            rotation = turn * rotation;
        var place = Matrix4x4.CreateScale(settings.stretch * size) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
        view.Add(_solid!, place, colour, settings.blend == ParticleBlend.Cover ? 0 : 1);
    }

    private void DrawFlat(in Particle particle, Vector3 position, Quaternion turn, float size, Vector4 colour)
    {
        if (settings.upright)
            colour.W *= SeenFromOutside(position, settings.stretch.X * size);
        if (colour.W < LeastSeen)
            return;
        if (settings.blend == ParticleBlend.Cover)
            colour *= view.DustAt(position);
        var (right, up) = (view.Right, settings.upright ? Vector3.UnitY : view.Up);
        if (particle.Facing is { } facing)
        {
            var rotation = settings.IsInWorld ? facing : turn * facing;
            (right, up) = (Vector3.Transform(Vector3.UnitX, rotation), Vector3.Transform(Vector3.UnitY, rotation));
        }
        var (sine, cosine) = MathF.SinCos(particle.Angle * Turn.ToRadians);
        var half = settings.stretch * (size / 2);
        (right, up) = ((right * cosine + up * sine) * half.X, (up * cosine - right * sine) * half.Y);

        var corners = view.Quads.Add(_picture, _adds, particle.Facing is null ? _kind : QuadKind.Fleeting);
        corners[0] = new QuadCorner(position - right - up, Vector2.Zero, colour);
        corners[1] = new QuadCorner(position - right + up, Vector2.UnitY, colour);
        corners[2] = new QuadCorner(position + right + up, Vector2.One, colour);
        corners[3] = new QuadCorner(position + right - up, Vector2.UnitX, colour);
    }

    private void DrawTrail(in Particle particle, Vector3 position, Quaternion turn, float width, Vector4 colour)
    {
        var velocity = settings.IsInWorld ? particle.Velocity : Vector3.Transform(particle.Velocity, turn);
        var ribbon = new Ribbon(view, trailMaterial?.Texture, _adds);
        colour *= _trailTint;
        ribbon.Add(position, velocity, width, colour, 1);
        ribbon.Add(position - velocity * Math.Min(settings.trail, particle.Age), velocity, width * 0.2f, colour with { W = 0 }, 0);
    }
}
