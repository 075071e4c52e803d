using System.Numerics;
using Engine.Interface;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Knows the enemies that were on the screen with nothing before them, and forgets them again.</summary>
internal sealed class PilotEyes(PilotSkill skill)
{
    private const float Pause = 0.1f;
    private const float Memory = 4;
    private const float Edge = 40;
    /// <summary>So far he runs to board up a door before they come.</summary>
    private const float Errand = 14;
    private const float Grasp = 8;

    private static readonly LayerMask Walls = LayerMask.Of("Default");

    private readonly List<Sighting> _sightings = [];
    private double _next;

    public IReadOnlyList<Sighting> Enemies => _sightings;

    public bool SeesAny => _sightings.Exists(static sighting => sighting.IsVisible);

    public void Look()
    {
        if (Time.Now < _next)
            return;
        _next = Time.Now + Pause;
        _sightings.RemoveAll(static sighting => !IsStanding(sighting.Unit) || Time.Now - sighting.LastSeen > Memory);
        if (Camera.Main is not { } eye)
            return;
        foreach (var unit in Unit.all)
            if (IsStanding(unit) && Sees(eye, unit))
                Notice(unit);
    }

    public Sighting? Nearest(Vector3 from)
    {
        Sighting? nearest = null;
        foreach (var sighting in _sightings)
            if (IsUnderstood(sighting) && (nearest is null || Urgency(sighting, from) < Urgency(nearest, from)))
                nearest = sighting;
        return nearest;
    }

    /// <summary>A point where somebody hurts him unseen, as the arcs around the crosshair tell it.</summary>
    public static Vector3? FindPain()
    {
        if (Camera.Main is not { } eye || DamageDirectionView.Instance.OrNone() is not { } view)
            return null;
        foreach (var arc in view.arc)
            if (arc.Enabled && Turn.Difference(0, -arc.Rect.LocalAngles.Z) is var angle && MathF.Abs(angle) > Edge)
                return eye.Transform.Position + Vector3.Transform(eye.Transform.Forward with { Y = 0 }, Turn.About(Vector3.UnitY, angle)) * 3;
        return null;
    }

    /// <summary>Something that lies near and in his view: it comes to whoever looks at it.</summary>
    public static Vector3? FindLoot()
    {
        if (Camera.Main is not { } eye)
            return null;
        foreach (var thing in GameObject.FindAll<AbstractLoot>().Concat(GameObject.FindAll<RoguelikeLoot>().Where(static thing => thing is RoguelikeLoot { isMagnet: true })))
            if (thing is not AbstractLoot { IsWanted: false } && Vector3.Distance(thing.Transform.Position, eye.Transform.Position) < Grasp
                && !Physics.IsBlocked(eye.Transform.Position, thing.Transform.Position, Walls))
                return thing.Transform.Position;
        return null;
    }

    /// <summary>The nearest doorway around him that still has room for a plank.</summary>
    public static PlankPlace? FindDoorway(Vector3 from) =>
        PlankPlace.all.FindAll(place => Vector3.Distance(place.Transform.Position, from) < Errand && place.CanInstallPlank())
            .MinBy(place => Vector3.Distance(place.Transform.Position, from));

    /// <summary>Whom he sees comes before whom he only remembers.</summary>
    private static float Urgency(Sighting sighting, Vector3 from) => Vector3.Distance(sighting.Place, from) + (sighting.IsVisible ? 0 : 6);

    private static bool IsStanding(Unit unit) => unit.Exists() && unit.unitState.active && unit.Alive;

    private static bool Sees(Camera eye, Unit unit)
    {
        var chest = Sighting.ChestOf(unit);
        var place = eye.WorldToViewport(chest);
        return place is { Z: > 0, X: > 0 and < 1, Y: > -0.3f and < 1.3f } && !Physics.IsBlocked(eye.Transform.Position, chest, Walls);
    }

    private bool IsUnderstood(Sighting sighting) => Time.Now - sighting.FirstSeen > skill.Reaction;

    private void Notice(Unit unit)
    {
        var sighting = _sightings.Find(sighting => sighting.Unit == unit);
        if (sighting is null)
            _sightings.Add(sighting = new Sighting(unit));
        sighting.LastSeen = Time.Now;
        sighting.Place = Sighting.ChestOf(unit);
    }
}
