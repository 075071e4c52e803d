using System.Globalization;
using System.Numerics;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>
/// Feels in the player's body, in each step of physics, what none of his keys explains: he hangs in the air, is thrown, or gets nowhere whichever way he goes.
/// Who is set down somewhere, stands in a film, is dead or held by a crowd is nobody's fault.
/// </summary>
internal sealed class Footing : Component
{
    /// <summary>Seconds in the air without coming down by <see cref="LeastFall"/>. The highest jump takes 0.9, and a crowd holds somebody up for 0.6.</summary>
    private const float LongestHang = 1.5f;
    private const float LeastFall = 0.5f;

    /// <summary>Metres a second that he may be faster than his keys make him: he slips past edges, and rafts take him along.</summary>
    private const float Carried = 4;

    /// <summary>So many metres further he has been thrown.</summary>
    private const float Throw = 0.6f;

    /// <summary>Metres within which he doesn't get away, and those that he would have gone meanwhile each way.</summary>
    private const float Cell = 0.5f;
    private const float LeastTry = 1.5f;
    private const int Ways = 4;

    /// <summary>Metres from his middle to somebody's feet.</summary>
    private const float Crowd = 2.5f;

    /// <summary>No step is so long, so he was set down there.</summary>
    private const float LongestStep = 0.3f;

    private readonly bool[] _isShut = new bool[Ways];
    private FP_Controller _controller = null!;
    private Mover _mover = null!;
    private Vector3 _last;
    private Vector3 _cell;
    private float _top;
    private float _hung;
    private float _thrown;
    private float _tried;
    private int _way;

    /// <summary>Somebody is near enough to hold or push him, or a chest, from whose lid he slides.</summary>
    private bool IsInCrowd => RoguelikeChest.Near.Exists() || Unit.all.Exists(unit => unit.Alive && unit.unitState.active && Vector3.Distance(unit.Transform.Position, Transform.Position) < Crowd);

    /// <summary>What is wrong with him at this moment, and where.</summary>
    public string? Complaint { get; private set; }

    public static Footing Of(FP_Controller player) => player.GetComponent<Footing>() ?? player.GameObject.AddComponent<Footing>();

    protected override void OnCreated()
    {
        _controller = GetComponent<FP_Controller>()!;
        _mover = GetComponent<Mover>()!;
    }

    /// <summary>The player has moved by now.</summary>
    protected override void OnFixedUpdate()
    {
        var place = Transform.Position;
        if (!_controller.IsActiveAndEnabled || !_controller.canControl || Vector3.Distance(place - _mover.Velocity * Time.Delta, _last) > LongestStep)
            Begin(place);
        else
            Complaint = (FindHang(place) ?? FindThrow(place - _last) ?? FindCell(place)) is { } wrong ? $"he {wrong} at {Write(place)}" : null;
        _last = place;
    }

    private void Begin(Vector3 place)
    {
        (_cell, _top, _hung, _thrown, _tried) = (place, place.Y, 0, 0, 0);
        Array.Clear(_isShut);
        Complaint = null;
    }

    private string? FindHang(Vector3 place)
    {
        if (_mover.IsGrounded || place.Y < _top - LeastFall)
            (_top, _hung) = (place.Y, 0);
        return (_hung += Time.Delta) > LongestHang ? "hangs in the air" : null;
    }

    /// <summary>Whatever he slides along only takes from his pace.</summary>
    private string? FindThrow(Vector3 way)
    {
        var wanted = _controller.WantedVelocity * Time.Delta;
        if (_mover.IsGrounded)
            way.Y = wanted.Y = 0; // slopes and steps
        var length = way.Length();
        var excess = length > 0 ? length - Math.Max(0, Vector3.Dot(way / length, wanted)) : 0; // who leans on a strut creeps back by a hair
        _thrown = Math.Max(0, _thrown + excess - Carried * Time.Delta);
        return _thrown > Throw && !IsInCrowd ? "is thrown" : null;
    }

    private string? FindCell(Vector3 place)
    {
        var wanted = _controller.WantedVelocity with { Y = 0 };
        if (Vector3.Distance(place, _cell) > Cell)
        {
            (_cell, _tried) = (place, 0);
            Array.Clear(_isShut);
        }
        var way = (int)MathF.Round(MathF.Atan2(wanted.X, wanted.Z) / MathF.Tau * Ways + Ways) % Ways;
        if (way != _way || !_controller.IsMovement())
            (_way, _tried) = (way, 0);
        _tried += wanted.Length() * Time.Delta;
        _isShut[way] |= _tried > LeastTry;
        return Array.TrueForAll(_isShut, static isShut => isShut) && !IsInCrowd ? "can't get away" : null;
    }

    /// <summary>As the level's file counts it.</summary>
    private static string Write(Vector3 place)
    {
        if (place.X > Whereabouts.LevelsBegin.X / 2)
            place -= Whereabouts.LevelsBegin;
        return string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0} {place.Z:0} in {LocationManager.Instance.OrNone()?.GetCurrentLocationContainer()?.sceneName}");
    }
}
