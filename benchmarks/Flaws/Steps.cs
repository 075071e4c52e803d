using System.Numerics;
using Benchmarks.Costs;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Flaws;

/// <summary>
/// What comes, goes or changes its light at one step of who walks. Nothing moves but his eyes, so the shorter the step, the less differs in what he sees.
/// What still differs when it is a millimetre long has another cause, which he shouldn't notice: a halo that ends, a lamp that gives way, shadows that are drawn anew.
/// </summary>
internal sealed class Steps(Scenery place, Surfaces surfaces)
{
    /// <summary>What changes at once catches the eye sooner than what was always wrong.</summary>
    public const float Weight = 1.3f;

    /// <summary>Metres, and as much of a turn.</summary>
    private const float Shortest = 0.001f;

    /// <summary>Metres from his eyes to what he may be walking through.</summary>
    private const float Near = 1;

    public static IEnumerable<Flaw> Find(Scenery place)
    {
        place.Guest.Eye.FieldOfView = Guest.ViewOfPlayer;
        var surfaces = new Surfaces(thing => place.Guest.Eye.Layers.Contains(thing.GameObject.Layer));
        var steps = new Steps(place, surfaces);
        return Comings.Find(place, surfaces).Concat(Ways.Through(place).SelectMany(steps.Walk));
    }

    private IEnumerable<Flaw> Walk(List<(Vector3 Eye, Vector3 Gaze)> way)
    {
        Glimpse? before = null;
        foreach (var (eye, gaze) in way)
        {
            var now = Look(eye, gaze);
            if (before is not null && FindStep(before, now) is { } flaw)
                yield return flaw;
            before = now;
        }
    }

    private Glimpse Look(Vector3 eye, Vector3 gaze) => new(place, surfaces, eye, gaze);

    /// <summary>Halves the way again and again, and stays where more changes.</summary>
    private Flaw? FindStep(Glimpse before, Glimpse after)
    {
        var change = before.ChangeTo(after);
        while (change.Worth * Weight >= 1)
        {
            if (Vector3.Distance(before.Eye, after.Eye) + Vector3.Distance(before.Gaze, after.Gaze) < Shortest)
                return Explain(before, after, change) is { } what ? new Flaw(change.Worth * Weight, what, before.Eye, change.Where) : null;
            var middle = Look((before.Eye + after.Eye) / 2, before.Gaze + after.Gaze);
            var (first, second) = (before.ChangeTo(middle), middle.ChangeTo(after));
            (before, after, change) = first.Worth > second.Worth ? (before, middle, first) : (middle, after, second);
        }
        return null;
    }

    /// <summary>Nothing where he walks through a curtain, or a flash is just before his eyes: nobody wonders then.</summary>
    private string? Explain(Glimpse before, Glimpse after, Change change)
    {
        if (before.ChangeTo(Look(before.Eye, before.Gaze)).Worth > change.Worth / 2)
            return $"shadows are drawn anew on {change.What}";
        if (Array.Find(Comings.All, thing => thing.IsWithinReach(before.Eye, thing.Bounds) != thing.IsWithinReach(after.Eye, thing.Bounds)) is { } coming)
            return Comings.Tell(coming);
        return Array.Find(FindAround(before.Eye), thing => IsCause(thing, before, after, change)) switch
        {
            null => $"light changes on {change.What}",
            SpriteRenderer { Glows: true } halo => $"halo {Surfaces.PathOf(halo.Transform)} ends",
            _ => null,
        };
    }

    /// <summary>Halos, and what else has no surface and may lie over all that he sees.</summary>
    private static Renderer[] FindAround(Vector3 eye) =>
    [
        .. GameObject.FindAll<Renderer>().Cast<Renderer>().Where(thing => thing.IsActiveAndEnabled && (thing is SpriteRenderer { Glows: true }
            || thing is SpriteRenderer or ParticleSystem && Vector3.Distance(thing.Bounds.ClosestPoint(eye), eye) < Near)),
    ];

    /// <summary>Without it less than half is left. It only leaves the guest's sight: what burns would begin anew.</summary>
    private bool IsCause(Renderer thing, Glimpse before, Glimpse after, Change change)
    {
        var layer = thing.GameObject.Layer;
        thing.GameObject.Layer = GameLayers.FirstPerson;
        var rest = Look(before.Eye, before.Gaze).ChangeTo(Look(after.Eye, after.Gaze));
        thing.GameObject.Layer = layer;
        return rest.Worth < change.Worth / 2;
    }
}
