using System.Numerics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>Plays a level's story until its last wave is won or the pilot dead. Going home between two waves, and coming back, is part of it.</summary>
internal sealed class Attempt(FightWorld world, int level)
{
    private const float MostMinutes = 15;
    private const float Near = 8;

    /// <summary>Minutes from the last wave to the gate. A human steps back from what stands in his way, the pilot may not.</summary>
    private const float LongestWayHome = 1;

    private readonly Whereabouts _whereabouts = new();
    private readonly Throng _throng = new(world.Pilot);
    private readonly LastOne _last = new(world.Pilot);
    private int _frames;
    private int _framesHomewards;
    private int _waves;
    private int _lastWave = int.MaxValue;
    private int _money;
    private bool _isDead;
    private int _fought;
    private float _health;
    private float _lost;
    private float _quiet;
    private float _longestQuiet;
    private string? _stuckAt;

    private static GameplayManager Game => GameplayManager.Instance!;

    private float Minutes => _frames / (60f * world.Second);

    private bool IsLate => Minutes > MostMinutes;

    private bool IsLost => _framesHomewards > LongestWayHome * 60 * world.Second;

    private bool IsOver => _isDead || _waves == _lastWave || IsLate;

    public Visit Play()
    {
        while (!IsOver)
            Stay();
        return new Visit(level, _waves == _lastWave, _waves, Minutes, _lost, _longestQuiet, _fought / (float)_frames, _money, _whereabouts.Favourite, _whereabouts.Busiest,
            _throng.Standing, _throng.InView, _throng.Crowded, _throng.Most, _last.Alone, _last.LongestSearch, _last.Hidden, world.Second, _stuckAt);
    }

    /// <summary>From the hub into the level, and back by the gate or by his death.</summary>
    private void Stay()
    {
        Shopping.Go(world, LocationManager.Instance!.GetLocationContainer(world.Group, level)?.storyModeLocationData?.power ?? 0);
        world.Enter(level);
        var story = (StoryMission)Game.mission!;
        var waves = (StoryModeLocationData)story.LocationData!;
        _lastWave = waves.zombieWaves.Count;
        _health = PlayerDataManager.Data.Health;
        while (Game.mission == story && !_isDead && !IsLate && !IsLost)
        {
            world.Pilot.Goal = WantsHome(story, waves) ? GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position : null;
            world.Frame();
            _isDead = PlayerHealthController.Instance!.isDead;
            if (!IsOver)
                Measure(story);
            else
                _framesHomewards++;
            if (LocationManager.Instance!.currentLocationGroupType == world.Group) // not on the way home
                _waves = story.GetStartIndexWaveStoreMode() - 1;
        }
        var result = Game.levelResultData;
        var bonus = Math.Min(result.battleMoneyEarned, result.battleMoneyMaxAd);
        _money += result.battleMoneyEarned + bonus;
        world.Pilot.Rest();
        if (IsLate || IsLost)
        {
            _stuckAt = Standstill.Describe();
            _ = Game.ReturnToBase(teleport: false);
        }
        world.ComeHome();
    }

    /// <summary>After a checkpoint the gate is open: he leaves when all is won, or when he can't stand much more.</summary>
    private bool WantsHome(StoryMission story, StoryModeLocationData waves) =>
        !story.isWaveActive && Game.levelResultData.battleWavesPassed > 0 && waves.IsCheckpointWave(_waves) && (_waves == _lastWave || world.Pilot.IsWorn);

    private void Measure(StoryMission story)
    {
        _frames++;
        _lost += Math.Max(0, _health - PlayerDataManager.Data.Health);
        _health = PlayerDataManager.Data.Health;
        if (SpawnManager.Instance!.waveActive.HasUnits)
            _fought++;
        if (story.isWaveActive)
        {
            _whereabouts.Note();
            _throng.Note();
            _last.Note(_waves + 1);
        }
        else
            _whereabouts.EndWave();
        _quiet = !story.isWaveActive || world.Pilot.SeesEnemy || IsEnemyNear() ? 0 : _quiet + Time.Delta;
        _longestQuiet = Math.Max(_longestQuiet, _quiet);
    }

    private static bool IsEnemyNear()
    {
        var place = FP_Controller.Instance!.Transform.Position;
        foreach (var unit in Unit.all)
            if (unit.unitState.active && unit.Alive && Vector3.Distance(unit.Transform.Position, place) < Near)
                return true;
        return false;
    }
}
