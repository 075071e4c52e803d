using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Navigation;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>Lets walkers come wherever the player can jump to. Where none bites him he would shoot whole waves without a scratch.</summary>
internal sealed class Siege
{
    private const string Walker = "WALKER.config";
    private const int Walkers = 4;
    private const float Waist = 1.1f;

    /// <summary>Seconds.</summary>
    private const float Patience = 30;
    private const float Glance = 0.2f;
    private const float LongestFlight = 1.5f;
    private const float Landing = 0.6f;
    private const int MostAttempts = 16;

    /// <summary>Metres from where he wants to land.</summary>
    private const float Near = 0.2f;

    /// <summary>Metres from the ground on which enemies walk: who stands nearer is on it.</summary>
    private const float Beside = 0.35f;
    private const float Above = 0.5f;

    /// <summary>What has been tried counts for so many metres around.</summary>
    private const float Apart = 0.3f;

    /// <summary>From there they come.</summary>
    private const float Nearest = 2.5f;
    private const float Farthest = 8;

    private readonly FightWorld _world;
    private readonly Action<Vector3> _stand;
    private readonly Transform _player = FP_Controller.Instance!.Transform;
    private readonly Leaps _leaps = new(FP_Controller.Instance!);
    private readonly NavigationPath _way = new();
    private readonly Vector3 _arrival;
    private readonly Unit[] _walkers;
    private readonly List<(Vector3 Place, bool IsReached)> _tried = [];
    private bool _isBitten;

    /// <param name="stand">Puts him somewhere, and nobody else is there.</param>
    public Siege(FightWorld world, Action<Vector3> stand)
    {
        (_world, _stand, _arrival) = (world, stand, Feet);
        _player.GetComponent<Damageable>()!.OnDamageRequest.Add(impact => _isBitten |= impact.attacker.OrNone()?.GetComponentAbove<Unit>().Exists() == true);
        var data = Resources.Asset<AbstractUnitData>(Walker)!;
        _walkers = [.. Enumerable.Range(0, Walkers).Select(_ => SpawnManager.Instance!.SpawnSleeper(data, default, Quaternion.Identity)!)];
        while (_walkers.Any(static walker => !walker.Initialized))
            world.Wait(Glance);
        Array.ForEach(_walkers, static walker => walker.Deactivate());
    }

    /// <summary>No enemy walks where he stands.</summary>
    private bool IsAside => !(Navigation.FindPlace(Feet, Above, out var ground) && MathF.Abs(ground.Y - Feet.Y) < Above && ((ground - Feet) with { Y = 0 }).Length() < Beside && IsJoined(ground));

    private Vector3 Feet => _player.Position - Vector3.UnitY * Waist;

    /// <summary>Where he is safe, and how he comes there. He sets out from where he stands.</summary>
    public IEnumerable<string> FindShelters()
    {
        var shelters = new Dictionary<int, Leap>(); // one for each place that was tried
        foreach (var leap in _leaps.Find(() => IsAside))
            if (leap.IsAside && FindTrial(leap) is >= 0 and var trial && !_tried[trial].IsReached)
            {
                leap.IsEnd = true; // what lies behind it is out of reach, too
                shelters.TryAdd(trial, leap);
            }
        return shelters.Values.Select(leap => $"nobody reaches him at {Write(leap.Place)}: he jumps from {string.Join(", from ", leap.Climb.Select(static jump => $"{Write(jump.From!.Place)} heading {jump.Heading}° at {jump.Pace}"))}{(CanCome(leap) ? "" : " (not by keys)")}");
    }

    private static bool IsSame(Vector3 place, Vector3 other) => Vector3.Distance(place, other) < Apart;

    private static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place - Whereabouts.LevelsBegin - Vector3.UnitY * Waist:0.0}");

    /// <summary>What is known of this place. Nothing if he slides off.</summary>
    private int FindTrial(Leap leap)
    {
        var place = leap.Place;
        if (_tried.FindIndex(other => IsSame(other.Place, place)) is >= 0 and var known)
            return known;
        _leaps.Fit(leap.IsLow);
        _world.Hold(Key.C, leap.IsLow);
        _stand(place - Vector3.UnitY * Waist);
        var isThere = Vector3.Distance(_player.Position, place) < Above;
        if (isThere)
            _tried.Add((place, IsReached()));
        _world.Hold(Key.C, false);
        _leaps.Fit(isLow: false);
        return isThere ? _tried.Count - 1 : -1;
    }

    private bool IsReached()
    {
        var place = Feet;
        for (var i = 0; i < Walkers; i++)
            _walkers[i].Activate(FindStart(place, i * MathF.Tau / Walkers), Quaternion.Identity, awakenedByDefault: true);
        _isBitten = false;
        for (var end = Time.Now + Patience; Time.Now < end && !_isBitten;)
            _world.Wait(Glance);
        Array.ForEach(_walkers, static walker => walker.Deactivate());
        return _isBitten;
    }

    /// <summary>On their ground near him, or where he has come from.</summary>
    private Vector3 FindStart(Vector3 place, float angle)
    {
        for (var away = Nearest; away < Farthest; away += 0.5f, angle += 0.7f)
            for (var deep = 0; deep < 6; deep++)
                if (Navigation.FindPlace(place + new Vector3(MathF.Sin(angle) * away, -deep, MathF.Cos(angle) * away), 1, out var ground) && IsJoined(ground))
                    return ground;
        return _arrival;
    }

    private bool IsJoined(Vector3 ground) => Navigation.FindPath(_arrival, ground, _way) && _way.Status == PathStatus.Complete;

    /// <summary>The same way with keys, steering as a player does.</summary>
    private bool CanCome(Leap goal)
    {
        for (var attempt = 0; attempt < MostAttempts; attempt++)
        {
            _stand(goal.Climb.First().From!.Place - Vector3.UnitY * Waist);
            foreach (var leap in goal.Climb)
                Follow(leap, isSteering: attempt % 2 == 0, aside: (attempt - MostAttempts / 2) * 2);
            _world.Wait(Glance);
            if (IsSame(_player.Position, goal.Place))
                return true;
        }
        return false;
    }

    private void Follow(Leap leap, bool isSteering, float aside)
    {
        _player.Angles = new Vector3(0, leap.Heading + aside, 0);
        _world.Hold(Key.LeftShift, leap.Pace > 6);
        _world.Hold(Key.W, true);
        _world.Hold(Key.C, leap.IsLow);
        _world.Hold(Key.Space, leap.Pace > 0);
        for (var end = Time.Now + LongestFlight; Time.Now < end && ((leap.Place - _player.Position) with { Y = 0 }) is var way && way.Length() > Near;)
        {
            if (isSteering)
                _player.Angles = new Vector3(0, MathF.Atan2(way.X, way.Z) / Turn.ToRadians, 0);
            _world.Wait(1f / _world.Second);
        }
        foreach (var key in (Key[])[Key.Space, Key.W, Key.C, Key.LeftShift])
            _world.Hold(key, false);
        _world.Wait(Landing);
    }
}
