using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

internal enum EmitterKind
{
    /// <summary>A disc from which particles fly forward, spread by an angle.</summary>
    Cone,

    /// <summary>Anywhere inside, flying forward.</summary>
    Box,

    /// <summary>Anywhere inside, flying outwards.</summary>
    Ball,

    /// <summary>On a circle around the forward axis, flying forward.</summary>
    Ring,

    /// <summary>Anywhere on a figure or model, flying away from it.</summary>
    Surface,
}

/// <summary>Where particles begin and which way they fly, in the emitter's own space. Written "cone angle radius", "box x y z", "ball radius", "ring radius" or "surface".</summary>
internal readonly record struct EmitterShape(EmitterKind Kind, Vector3 Size, float Angle = 0)
{
    public static bool TryParse(string text, out EmitterShape shape)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[Math.Max(0, parts.Length - 1)];
        shape = default;
        for (var i = 0; i < numbers.Length; i++)
            if (!WrittenNumber.TryRead(parts[i + 1], out numbers[i]) || !(numbers[i] >= 0))
                return false;

        EmitterShape? read = parts switch
        {
            ["cone", _] => new(EmitterKind.Cone, Vector3.Zero, numbers[0]),
            ["cone", _, _] => new(EmitterKind.Cone, new Vector3(numbers[1]), numbers[0]),
            ["box", _, _, _] => new(EmitterKind.Box, new Vector3(numbers[0], numbers[1], numbers[2])),
            ["ball", _] => new(EmitterKind.Ball, new Vector3(numbers[0])),
            ["ring", _] => new(EmitterKind.Ring, new Vector3(numbers[0])),
            ["surface"] => new(EmitterKind.Surface, Vector3.One),
            _ => null,
        };
        shape = read ?? default;
        return read is not null;
    }

    /// <summary>A place to begin and a direction of length 1.</summary>
    public (Vector3 Place, Vector3 Direction) Draw()
    {
        switch (Kind)
        {
            case EmitterKind.Box:
                return (new Vector3(Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f)) * Size, Vector3.UnitZ);
            case EmitterKind.Ring:
                var (up, right) = MathF.SinCos(Chance.Range(0, MathF.Tau));
                return (new Vector3(right, up, 0) * Size, Vector3.UnitZ);
            case EmitterKind.Ball or EmitterKind.Surface:
                var inside = Chance.InBall();
                return (inside * Size, inside == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(inside));
            default:
                // The root spreads evenly over the disc; who begins further out also flies further out.
                var (sine, cosine) = MathF.SinCos(Chance.Range(0, MathF.Tau));
                var spread = MathF.Sqrt(Chance.Value);
                var (lean, forward) = MathF.SinCos(Angle * Turn.ToRadians * spread);
                return (new Vector3(cosine * spread, sine * spread, 0) * Size, new Vector3(cosine * lean, sine * lean, forward));
        }
    }
}
