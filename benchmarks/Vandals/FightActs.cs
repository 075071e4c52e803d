using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What one can do in a level, a level of the day or a run, and how it ends.</summary>
internal sealed class FightActs(Evening evening, Pranks pranks, Random chance, Findings findings, WayHome wayHome) : Acts(evening, pranks, chance, findings)
{
    private static readonly Key[] Slots = [Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Digit5, Key.Digit6, Key.Digit7];
    private static readonly Key[] Uses = [Key.MouseLeft, Key.MouseLeft, Key.MouseRight, Key.R];

    protected override IReadOnlyList<Action> All =>
    [
        Fight, Fight, Fight, WinWave, WinWave, GoOn, GoOn, RunOn, RunOn, RunOn, JumpAbout, JumpAbout, JumpAbout, JumpAbout, JumpAbout, TakeLoot, TakeLoot, ChangeWeapons, ChangeWeapons, NearlyDie, Die, GoHome, ChangeAccount, MoveClock, Riot, SwitchNetwork,
    ];

    /// <summary>Not under a window, which stops a fight, and not in a camp.</summary>
    private static bool CanBeHurt => Evening.IsAwake && Evening.Game!.mission.OrNone() is not RoguelikeBaseMission;

    /// <summary>Through some places of a run, taking what lies there, as fast as he can.</summary>
    public void RunOn()
    {
        for (var places = Chance.Next(1, 5); places > 0 && Evening.Game?.mission.OrNone() is RoguelikeMission mission; places--)
        {
            Note($"runs on from place {RoguelikeManager.Mission?.Number}");
            if (mission is not RoguelikeBaseMission)
                ClearPlace(mission);
            if (Chance.Next(2) == 0)
                TakeLoot();
            if (Chance.Next(2) == 0)
                ChangeWeapons();
            if (Evening.Game?.mission.OrNone() != mission || GameObject.FindFirst<LoadLevelRoguelikeTrigger>() is not { } ring)
                return;
            Stand(ring.Transform.Position);
            Evening.Pass(0.7f);
            Answer(5, static _ => Key.Escape);
            Arrive();
        }
    }

    private void ClearPlace(RoguelikeMission mission)
    {
        for (var kill = 0; kill < 60 && mission.Exists() && !mission.IsWaveEnded; kill++)
        {
            SpawnManager.Instance.OrNone()?.KillAll();
            if (UIManager.Topmost is SelectionBonusWindow)
                Answer(1, static _ => Key.Digit1);
            Evening.Pass(0.8f);
        }
    }

    private void Fight()
    {
        Note("fights");
        for (var frame = Chance.Next(20 * Evening.Second); frame > 0 && Evening.Game is not null; frame--)
        {
            Evening.Player.Pilot.Act();
            Evening.Step();
        }
        if (Evening.Game is not null)
            Evening.Player.Pilot.Rest();
    }

    private void WinWave()
    {
        if (Evening.Game?.mission.OrNone() is not { } mission)
            return;
        Note("wins a wave");
        for (var call = 0; call < 8 && mission.Exists() && !mission.isWaveActive; call++)
            Evening.Press(Key.N, 1.8f);
        for (var kill = 0; kill < 12 && mission.Exists() && mission.isWaveActive; kill++)
        {
            SpawnManager.Instance.OrNone()?.KillAll();
            Evening.Pass(1);
        }
        Evening.Pass(Chance.Next(3));
    }

    /// <summary>To whatever leads on: rings, the gate, a trader.</summary>
    private void GoOn()
    {
        List<Component> ways = [.. FindHere<LoadLevelRoguelikeTrigger>(), .. FindHere<LoadLevelTrigger>(), .. FindHere<AbstractZoneTrigger>(), .. FindHere<PlankPlace>()];
        if (ways.Count == 0)
            return;
        var way = Choose(ways);
        Note($"goes to {way.GetType().Name}");
        Stand(way.Transform.Position);
        Evening.Pass(1);
        Answer(4, _ => Chance.Next(3) == 0 ? Key.Escape : Key.Enter);
        Arrive();
    }

    private void TakeLoot()
    {
        for (var times = 0; times < 5 && Evening.Game is not null && FindHere<AbstractLoot>() is { Count: > 0 } things; times++)
        {
            var thing = Choose(things);
            Note($"takes {thing.Name}");
            Stand(thing.Transform.Position);
            Evening.Pass(0.5f);
            Evening.Press(Key.E);
        }
    }

    private void ChangeWeapons()
    {
        Note("changes weapons and uses them");
        for (var times = Chance.Next(2, 8); times > 0; times--)
        {
            Evening.Press(Choose(Slots), Chance.NextSingle());
            if (Chance.Next(2) == 0)
                Evening.Press(Choose(Uses), Chance.NextSingle());
        }
    }

    private void NearlyDie()
    {
        if (!CanBeHurt || PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        Note("nearly dies");
        player.RemoveHealth((int)player.HP.Health - Chance.Next(3));
        Evening.Pass(0.1f);
        Riot();
    }

    private void Die()
    {
        if (!CanBeHurt)
            return;
        Note("dies");
        PlayerHealthController.Instance.OrNone()?.RemoveHealth(1000);
        Evening.Pass(Chance.Next(12));
        if (Chance.Next(2) == 0)
            Evening.Press(Chance.Next(2) == 0 ? Key.Enter : Key.Escape, 2);
    }

    private void GoHome()
    {
        Note("goes home");
        wayHome.Go();
    }
}
