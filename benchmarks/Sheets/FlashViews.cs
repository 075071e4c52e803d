using System.Numerics;
using Benchmarks.Costs;
using Benchmarks.Fights;
using Engine.Physics;
using Engine.Rendering;
using Korvath;

namespace Benchmarks.Sheets;

/// <summary>Finds from where a light fills the picture of the player. He looks around wherever one can walk, and again before the nearest wall there.</summary>
internal static class FlashViews
{
    public const float Close = 1.8f; // before a wall
    private const int Directions = 8;
    private const float Height = 1.1f; // of his middle above the ground
    private const float Apart = 6;

    /// <summary>What he sees at this moment.</summary>
    public static FlashView Now => new(Player.Transform.Position, Player.Transform.Forward);

    private static FP_CameraLook Player => FP_CameraLook.Instance!;

    /// <summary>The worst first, no two from the same corner.</summary>
    /// <param name="world">Where he stands in a place.</param>
    /// <param name="shine">Lights it up, or puts it out.</param>
    /// <param name="away">How far from the wall he stops.</param>
    /// <param name="lamps">He looks around near each of them; with none he holds the light, and steps up to a wall wherever he can.</param>
    public static List<FlashView> Find(FightWorld world, Action<bool> shine, int count, float away = Close, params Light[] lamps)
    {
        var all = new List<FlashView>();
        var places = PlaceTable.Stands(Player.Transform.Position).ToArray();
        foreach (var place in lamps is [] ? places : lamps.Select(lamp => places.MinBy(place => Vector3.Distance(place, lamp.Transform.Position))).Distinct())
        {
            var around = Enumerable.Range(0, Directions).Select(direction => MathF.SinCos(direction * MathF.Tau / Directions))
                .Select(way => new FlashView(place + Vector3.UnitY * Height, new Vector3(way.Sin, 0, way.Cos))).ToArray();
            if (lamps is not [])
                all.AddRange(around);
            if (StepUpToWall(around, away) is { } close)
                all.Add(close);
        }
        all = [.. all.Select(view => view with { Share = Compare(world, view, shine) }).OrderByDescending(static view => view.Share)];
        var chosen = new List<FlashView>();
        foreach (var view in all)
            if (chosen.Count < count && !chosen.Exists(other => Vector3.Distance(other.Stand, view.Stand) < Apart))
                chosen.Add(view);
        return chosen;
    }

    public static void Take(FlashView view)
    {
        Player.Transform.Position = view.Stand;
        Player.Face(Player.PlayerHead.Position + view.Way * 10);
    }

    private static FlashView? StepUpToWall(FlashView[] around, float away)
    {
        var (view, distance) = around.Select(view => (view, Physics.Ray(view.Stand, view.Way, out var hit, layers: GameLayers.Solid) && hit.Distance > away ? hit.Distance : float.MaxValue)).MinBy(static item => item.Item2);
        return distance < float.MaxValue ? view with { Stand = view.Stand + view.Way * (distance - away) } : null;
    }

    private static float Compare(FightWorld world, FlashView view, Action<bool> shine)
    {
        var meter = new FlashMeter();
        foreach (var isLit in (bool[])[false, true])
        {
            Take(view);
            shine(isLit);
            using var picture = Snapshot.Take(world.Host, () => world.Host.Frame());
            meter.Add(picture, now: 0);
        }
        return meter.Risen;
    }
}

/// <param name="Stand">The player's middle.</param>
/// <param name="Share">So much of the picture the light changes.</param>
internal sealed record FlashView(Vector3 Stand, Vector3 Way, float Share = 0);
