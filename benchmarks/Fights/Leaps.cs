using System.Numerics;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>
/// Wherever the player comes by walking, falling and jumping, one jump after another: his body tries it without a frame passing.
/// In the open he only walks. Where something stops, lifts or drops him he jumps and crawls, and so he does from all that no enemy walks on.
/// </summary>
internal sealed class Leaps(FP_Controller player)
{
    private const int Directions = 12;

    /// <summary>Metres.</summary>
    private const float Stride = 0.5f;
    private const float Step = 0.12f;
    private const float Cell = 0.4f;
    private const float Level = 0.15f;

    /// <summary>Steps of physics.</summary>
    private const int LongestFlight = 150;
    private const int Settling = 5;

    /// <summary>Metres a second at which he is drawn to the ground that he stands on.</summary>
    private const float Weight = 4.5f;

    /// <summary>Metres a second, ahead: he runs, or steers back in the air.</summary>
    private static readonly float[] Paces = [8.5f, 3.5f];

    private readonly Mover _mover = player.GetComponent<Mover>()!;
    private readonly float _height = player.GetComponent<Mover>()!.Height;
    private readonly HashSet<(int, int, int)> _seen = [];
    private readonly Queue<Leap> _open = new();

    /// <summary>Each place once, the nearest first. From one that is marked as an end he doesn't go on.</summary>
    /// <param name="isAside">No enemy walks where he stands.</param>
    public IEnumerable<Leap> Find(Func<bool> isAside)
    {
        Note(new Leap(null, player.Transform.Position, 0, 0));
        while (_open.TryDequeue(out var here))
        {
            player.Transform.Position = here.Place;
            here.IsAside = isAside();
            yield return here;
            if (here.IsEnd)
                continue;
            for (var heading = 0; heading < 360; heading += 360 / Directions)
                if (here.IsLow)
                    Crawl(here, heading);
                else if (!Walk(here, heading) || here.IsAside)
                {
                    foreach (var pace in Paces)
                        if (Fly(here.Place, Way(heading) * pace, player.jumpForce))
                            Note(new Leap(here, player.Transform.Position, heading, pace));
                    Crawl(here, heading);
                }
        }
    }

    /// <summary>Makes him as small as he is there.</summary>
    public void Fit(bool isLow)
    {
        _mover.Height = isLow ? player.crouchHeight : _height;
        _mover.Center = new Vector3(0, (_mover.Height - _height) / 2, 0);
    }

    private static Vector3 Way(int heading) => new(MathF.Sin(heading * Turn.ToRadians), 0, MathF.Cos(heading * Turn.ToRadians));

    private void Note(Leap leap)
    {
        var cell = leap.Place / Cell;
        if (_seen.Add(((int)MathF.Round(cell.X), (int)MathF.Round(cell.Y), (int)MathF.Round(cell.Z))))
            _open.Enqueue(leap);
    }

    /// <summary>Under whatever is too low to stand there.</summary>
    private void Crawl(Leap from, int heading)
    {
        Fit(isLow: true);
        Walk(from, heading, isLow: true);
        Fit(isLow: false);
    }

    /// <summary>False if something was in his way, or he went up or down.</summary>
    private bool Walk(Leap from, int heading, bool isLow = false)
    {
        var way = Way(heading);
        Fly(from.Place, Vector3.Zero, 0);
        for (var gone = 0f; gone < Stride; gone += Step)
            _mover.Move(way * Step - Vector3.UnitY * Weight * Time.FixedStep);
        if (!_mover.IsGrounded && !Fly(player.Transform.Position, Vector3.Zero, 0))
            return false;
        if (!isLow || !_mover.HasRoomAbove(_height - _mover.Height))
            Note(new Leap(from, player.Transform.Position, heading, 0) { IsLow = isLow });
        else if (from.IsLow)
            Note(new Leap(from, player.Transform.Position, heading, 0));
        var gained = player.Transform.Position - from.Place;
        return MathF.Abs(gained.Y) < Level && Vector3.Dot(gained, way) > Stride - Step;
    }

    /// <summary>Until he stands. False if he never does.</summary>
    private bool Fly(Vector3 from, Vector3 pace, float rise)
    {
        player.Transform.Position = from;
        for (var (step, stood) = (0, 0); step < LongestFlight; step++)
        {
            rise = stood > 0 ? -Weight : rise - player.gravity * Time.FixedStep;
            _mover.Move((stood > 0 ? new Vector3(0, rise, 0) : pace with { Y = rise }) * Time.FixedStep);
            stood = _mover.IsGrounded ? stood + 1 : 0;
            if (stood > Settling)
                return true;
        }
        return false;
    }
}

/// <summary>How he has come to a place. Without a pace he has walked.</summary>
/// <param name="Place">Of his middle.</param>
internal sealed record Leap(Leap? From, Vector3 Place, int Heading, float Pace)
{
    /// <summary>He can't stand upright.</summary>
    public bool IsLow { get; init; }

    public bool IsAside { get; set; }

    public bool IsEnd { get; set; }

    /// <summary>All since he has left the ground on which enemies walk.</summary>
    public IEnumerable<Leap> Climb => From is null ? [] : From.IsAside ? From.Climb.Append(this) : [this];
}
