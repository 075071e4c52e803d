using System.Numerics;
using Benchmarks.Costs;
using Engine.Input;
using Engine.Navigation;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// Who hangs in the air, is thrown or never comes back after he has run against whatever stands there and jumped: <c>jumps TIMES [GROUP] [LEVEL …]</c>, as in <c>jumps 50 Roguelike 3 4</c>.
/// He walks, runs, crouches, goes sideways and backwards, and at every third jump an enemy presses him from behind.
/// Then he goes wherever jumps lead, and four walkers come to each place on which none of them walks: one must bite him. Nobody should be told of.
/// </summary>
internal static class Jumps
{
    private const string Enemy = "WALKER.config";
    private const float Waist = 1.1f;

    /// <summary>Seconds.</summary>
    private const float LongestRun = 5;
    private const float Glance = 0.2f;
    private const float Landing = 2.2f;
    private const float Opening = 5;

    /// <summary>Metres from a step on which one could walk home.</summary>
    private const float Near = 0.6f;
    private const int MostWaysBack = 16;

    /// <summary>Steps of physics a second. With as many frames a second he moves in each frame by exactly one step.</summary>
    private const int StepsOfPhysics = 50;

    /// <summary>The ways in which he moves: keys that he holds together.</summary>
    internal static readonly Key[][] Gaits = [[Key.W], [Key.W, Key.LeftShift], [Key.A], [Key.W, Key.D], [Key.S], [Key.W, Key.C], [Key.D], [Key.W, Key.LeftShift]];

    public static int Run(string[] words)
    {
        var times = Words.Number(words[0]);
        var wrong = 0;
        foreach (var (name, group, level) in FindLevels(words[1..]))
        {
            var rate = FrameRates.Of(level);
            var falls = Ask(group, level, rate, jumper => jumper.Jump(times));
            var shelters = Ask(group, level, StepsOfPhysics, static jumper => jumper.FindShelters());
            Console.WriteLine($"{name,-28} {falls.Count,3} of {times} jumps go wrong at {rate} frames a second, {shelters.Count,3} places are out of reach{string.Concat(falls.Concat(shelters).Select(static complaint => $"\n    {complaint}"))}");
            wrong += falls.Count + shelters.Count;
        }
        return wrong > 0 ? 1 : 0;
    }

    private static (string Name, LocationGroupType Group, int Level)[] FindLevels(string[] words)
    {
        using var world = new FightWorld(PilotSkill.Fair, seed: 1);
        return [.. PlaceTable.Levels(words).Select(static level => (level.sceneName, LocationManager.Instance!.locationGroupList.Find(group => group.locationsList.Contains(level))!.locationGroupType, level.serialNumber))];
    }

    private static List<string> Ask(LocationGroupType group, int level, int rate, Func<Jumper, List<string>> question)
    {
        using var world = new FightWorld(PilotSkill.Fair, seed: level, frameRate: rate);
        world.Open(group, level);
        world.Enter(level);
        world.Wait(2);
        PlayerHealthController.Instance!.Spare();
        CloseExits();
        return question(new Jumper(world, level));
    }

    /// <summary>He stays, and nobody else comes.</summary>
    private static void CloseExits()
    {
        foreach (var way in (Component[])[.. GameObject.FindAll<LoadLevelTrigger>(), .. GameObject.FindAll<RingTrigger>()])
            foreach (var volume in way.GetComponentsBelow<Collider>())
                volume.Enabled = false;
    }

    private sealed class Jumper(FightWorld world, int seed)
    {
        private readonly Random _chance = new(seed);
        private readonly FP_Controller _player = FP_Controller.Instance!;
        private readonly NavigationPath _way = new();
        private readonly Vector3 _arrival = FP_Controller.Instance!.Transform.Position;
        private Unit? _enemy;

        public List<string> Jump(int times)
        {
            _enemy = SpawnManager.Instance!.SpawnSleeper(Engine.Content.Resources.Asset<AbstractUnitData>(Enemy)!, default, Quaternion.Identity);
            Vector3[] stands = [.. PlaceTable.Stands(_arrival)];
            var complaints = new List<string>();
            for (var time = 0; time < times; time++)
            {
                var keys = Gaits[time % Gaits.Length];
                var (stand, heading) = (stands[_chance.Next(stands.Length)], _chance.Next(360));
                Stand(stand);
                if ((Jump(keys, heading, isPressed: time % 3 == 2) ?? ComeBack()) is { } complaint)
                    complaints.Add($"{complaint}, by {string.Join(" and ", keys)}{(time % 3 == 2 ? " before an enemy" : "")}, from {stand - Whereabouts.LevelsBegin:0.0} heading {heading}°");
            }
            return complaints;
        }

        public List<string> FindShelters()
        {
            if (UnitSpawnPoint.all.Count == 0)
                return []; // he rests there, and nobody ever comes
            SecretsTrigger.all.ForEach(static lever => lever.OnSecretButtonClicked()); // many a player holds out in a hidden room
            world.Wait(Opening);
            Stand(_arrival - Vector3.UnitY * Waist);
            return [.. new Siege(world, Stand).FindShelters()];
        }

        private void Stand(Vector3 place)
        {
            GameplayManager.Instance!.mission.OrNone()?.CancelCountdown();
            SpawnManager.Instance!.EndWaveImmediately();
            GameplayManager.Instance.CloseDoor(); // as in a fight
            _enemy?.Deactivate();
            _player.Transform.Position = place + Vector3.UnitY * Waist;
            _player.ResetMove();
            world.Wait(Glance);
        }

        private string? Jump(Key[] keys, float heading, bool isPressed)
        {
            _player.Transform.Angles = new Vector3(0, heading, 0);
            Hold(keys, true);
            for (var run = 0f; run < LongestRun; run += Glance)
            {
                var before = _player.Transform.Position;
                world.Wait(Glance);
                if (Vector3.Distance(before, _player.Transform.Position) < 0.1f)
                    break;
            }
            if (isPressed && _player.WantedVelocity is var way && way.Length() > 1)
                _enemy?.Activate(_player.Transform.Position - Vector3.Normalize(way with { Y = 0 }) * 0.8f - Vector3.UnitY, _player.Transform.Rotation, awakenedByDefault: true);
            world.Hold(Key.Space, true);
            world.Wait(0.1f);
            world.Hold(Key.Space, false);
            string? complaint = null;
            for (var flight = 0f; flight < Landing; flight += 0.1f)
            {
                world.Wait(0.1f);
                complaint ??= Footing.Of(_player).Complaint;
            }
            Hold(keys, false);
            return complaint;
        }

        /// <summary>Where no way leads home he tries them all, and jumps.</summary>
        private string? ComeBack()
        {
            _enemy?.Deactivate();
            world.Wait(1);
            var place = _player.Transform.Position - Whereabouts.LevelsBegin;
            for (var way = 0; !CanWalkHome(); way++)
            {
                if (way == MostWaysBack)
                    return $"he never comes back from {place:0.0}";
                Jump([Key.W], way * 7 * 360f / MostWaysBack, isPressed: false);
                world.Wait(0.5f);
            }
            return null;
        }

        private bool CanWalkHome() =>
            Navigation.FindPlace(_player.Transform.Position - Vector3.UnitY, Near, out var ground) && Navigation.FindPath(ground, _arrival, _way) && _way.Status == PathStatus.Complete;

        private void Hold(Key[] keys, bool isHeld)
        {
            foreach (var key in keys)
                world.Hold(key, isHeld);
        }
    }
}
