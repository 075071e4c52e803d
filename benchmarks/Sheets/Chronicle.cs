using Benchmarks.Fights;
using System.Globalization;
using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// A level's story from the arrival to the way out, on sheets: <c>chronicle FOLDER GROUP [end] LEVEL [LEVEL …]</c>. One picture every ten seconds, each wave's start and boss, and more of both films.
/// With <c>end</c> it begins at the last wave.
/// A last sheet has the place alone: from the arrival, from the best stand, from the hardest corner and from above. Names enemies that stand still.
/// </summary>
internal sealed class Chronicle
{
    private const float Pause = 10;
    private const float PauseInFilm = 0.7f;
    private const float Announced = 1.6f;
    private const float MostMinutes = 15;
    private const int OnSheet = 15;
    private const int Cell = 3;
    private const float Patience = 15;
    private const float Ceiling = 3.6f;

    private readonly FightWorld _world;
    private readonly string _file;
    private readonly List<Picture> _pictures = [];
    private readonly Dictionary<(int X, int Y, int Z), Stay> _stays = [];
    private readonly Dictionary<Unit, (Vector3 Place, double Since)> _still = [];
    private double _start;
    private double _next;
    private double _last;
    private bool _hadBoss;
    private float _health;
    private Vector3 _place;
    private double _placeSince;

    private Chronicle(FightWorld world, string file) => (_world, _file) = (world, file);

    private static GameplayManager Game => GameplayManager.Instance!;

    private static Vector3 Player => FP_Controller.Instance!.Transform.Position;

    public static int Run(string[] words)
    {
        var group = Words.Group(words[1]);
        var isEnd = words[2] == "end";
        foreach (var level in words.Skip(isEnd ? 3 : 2).Select(Words.Number))
        {
            using var world = new FightWorld(PilotSkill.Good, seed: level, isDrawn: true);
            world.Pilot.KnowsAnswers = true;
            new Chronicle(world, Path.Combine(words[0], $"{group} {level:00}")).Play(group, level, isEnd);
        }
        return 0;
    }

    private void Play(LocationGroupType group, int level, bool isEnd)
    {
        if (isEnd)
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(group, level, _world.Open(group, level).storyModeLocationData!.zombieWaves.Count);
        Postcards.Enter(_world, group, level);
        var story = (StoryMission)Game.mission!;
        var lastWave = ((StoryModeLocationData)story.LocationData!).zombieWaves.Count;
        var player = PlayerHealthController.Instance!;
        player._baseHealth = 1000; // he must live through it
        player.UpdateMaxValues();
        player.HealPlayer(1000, force: true, revive: true, playSound: false);
        (_start, _next, _health) = (Time.Now, Time.Now + 1, player.HP.Health);
        var (wave, isWon) = (0, false);
        while (Game.mission == story && Time.Now - _start < MostMinutes * 60)
        {
            _world.Frame();
            if (story.isWaveActive && story.Wave != wave)
                (wave, _next, _hadBoss) = (story.Wave, Time.Now + Announced, false);
            if (!_hadBoss && _world.Pilot.InView.Any(static unit => unit.unitData!.unitType == UnitType.ZombieBoss))
                (_hadBoss, _next) = (true, Time.Now + Announced / 2);
            if (!isWon && !story.isWaveActive && wave == lastWave)
            {
                isWon = true;
                DrawPlace(player);
                _next = Time.Now + Announced;
                _world.Pilot.Goal = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
            }
            if (Time.Now >= _next || CinematicCutscenePlayer.Instance!.IsPlaying && Time.Now >= _last + PauseInFilm)
                Snap($"wave {wave}");
            Note(player);
            FreePlayer();
        }
        for (var i = 0; i < 3; i++, _world.Wait(2))
            Snap("way out");
        SaveSheets();
    }

    private void Snap(string what)
    {
        (_last, _next) = (Time.Now, Time.Now + Pause);
        _pictures.Add(Snapshot.Take(_world.Host, _world.Frame));
        var units = string.Join(' ', Unit.all.Where(static unit => unit.unitState.active && unit.Alive).GroupBy(static unit => unit.unitData!.name.Split('.')[0]).Select(static kind => $"{kind.Count()} {kind.Key}"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileName(_file)} #{_pictures.Count,-3} {Time.Now - _start,4:0} s {what}, at {Local(Player)}: {units}"));
    }

    /// <summary>Whom two bosses hold in a corner would be dead by now.</summary>
    private void FreePlayer()
    {
        if (Vector3.Distance(Player, _place) > 1)
            (_place, _placeSince) = (Player, Time.Now);
        if (Time.Now - _placeSince < Patience)
            return;
        Console.WriteLine($"{Path.GetFileName(_file)}: the player is held at {Local(Player)}");
        FP_Controller.Instance!.Transform.Position = PlayerSpawnPoint.GetActualSpawnPoint(LocationManager.Instance!.GetCurrentLocationContainer()!.spawnPointId, GameModeType.StoryMode)!.Position;
    }

    /// <summary>Where he stood, what it cost, and who never came.</summary>
    private void Note(PlayerHealthController player)
    {
        var eye = Camera.Main;
        var place = Local(Player);
        var cell = ((int)MathF.Round(place.X / Cell), (int)MathF.Round(place.Y / Cell), (int)MathF.Round(place.Z / Cell));
        if (!_stays.TryGetValue(cell, out var stay))
            _stays[cell] = stay = new Stay(Player);
        if (SpawnManager.Instance!.waveActive.HasUnits && eye is not null)
        {
            stay.Frames++;
            stay.View += eye.Transform.Forward with { Y = 0 };
            stay.Pain += Math.Max(0, _health - player.HP.Health);
        }
        player.HealPlayer(1000, force: true, revive: true, playSound: false);
        _health = player.HP.Health;
        foreach (var unit in Unit.all)
        {
            if (!unit.unitState.active || !unit.Alive || !_still.TryGetValue(unit, out var last) || Vector3.Distance(unit.Transform.Position, last.Place) > 1.5f)
                _still[unit] = (unit.Transform.Position, Time.Now);
            else if (Time.Now - last.Since > Patience && Vector3.Distance(unit.Transform.Position, Player) > 5)
            {
                Console.WriteLine($"{Path.GetFileName(_file)}: {unit.unitData!.name} stands still at {Local(unit.Transform.Position)}, the player at {Local(Player)}");
                _still[unit] = (unit.Transform.Position, Time.Now + 60);
            }
        }
    }

    /// <summary>Without weapon, signs and enemies.</summary>
    private void DrawPlace(PlayerHealthController player)
    {
        var best = _stays.Values.MaxBy(static stay => stay.Frames - stay.Pain)!;
        var worst = _stays.Values.Where(stay => stay != best).MaxBy(static stay => stay.Pain)!;
        Console.WriteLine($"{Path.GetFileName(_file)}: {best.Frames * 100 / _stays.Values.Sum(static stay => stay.Frames)} % of the fight at {Local(best.Place)}, hardest at {Local(worst.Place)}");
        var arrival = PlayerSpawnPoint.GetActualSpawnPoint(LocationManager.Instance!.GetCurrentLocationContainer()!.spawnPointId, GameModeType.StoryMode)!;
        var middle = arrival.Root.FindBelow("middle")!.Position;
        var former = Camera.Main!;
        var canvases = GameObject.FindAll<Engine.Interface.Canvas>().Where(static canvas => canvas.Enabled).ToArray();
        var cameras = Camera.All.Where(static camera => camera.Enabled).ToArray();
        Array.ForEach(canvases, static canvas => canvas.Enabled = false);
        Array.ForEach(cameras, static camera => camera.Enabled = false);
        var item = new GameObject("guest") { Tag = "MainCamera" };
        item.AddComponent<Camera>();
        var eye = item.Copy(arrival.Position, arrival.Rotation).GetComponent<Camera>()!;
        (eye.FieldOfView, eye.Near, eye.Far, eye.Profile) = (former.FieldOfView, former.Near, former.Far, former.Profile);
        var views = new List<Picture>();
        void Look(Vector3 from, Vector3 along)
        {
            (eye.Transform.Position, eye.Transform.Rotation) = (from, Turn.Towards(along));
            for (var i = 0; i < 3; i++)
                _world.Host.Frame();
            views.Add(Snapshot.Take(_world.Host, () => _world.Host.Frame()));
        }
        Look(arrival.Position + Vector3.UnitY * 0.6f, arrival.Forward);
        Look(best.Place + Vector3.UnitY * 0.6f, best.View);
        Look(worst.Place + Vector3.UnitY * 0.6f, worst.View);
        var (look, height) = (Engine.Rendering.Look.Current, 34f);
        var hadFog = look.HasFog;
        look.HasFog = false;
        eye.Near = height - Ceiling; // roofs are left out
        Look(middle + new Vector3(0, height, 0.1f), new Vector3(0, -1, 0.001f));
        look.HasFog = hadFog;
        Component.Destroy(eye.GameObject);
        Array.ForEach(cameras, static camera => camera.Enabled = true);
        Array.ForEach(canvases, static canvas => canvas.Enabled = true);
        Save(views, "place", columns: 2);
    }

    private void SaveSheets()
    {
        for (var first = 0; first < _pictures.Count; first += OnSheet)
            Save([.. _pictures.Skip(first).Take(OnSheet)], $"{first / OnSheet + 1}", columns: 3);
    }

    private void Save(List<Picture> views, string name, int columns)
    {
        using var sheet = Picture.Sheet(views, columns);
        sheet.Save($"{_file} {name}.png");
        views.ForEach(static view => view.Dispose());
    }

    private static Vector3 Local(Vector3 place)
    {
        var local = place - new Vector3(1000, 0, 0);
        return new Vector3(MathF.Round(local.X, 1), MathF.Round(local.Y, 1), MathF.Round(local.Z, 1));
    }

    private sealed class Stay(Vector3 place)
    {
        public readonly Vector3 Place = place;
        public Vector3 View;
        public int Frames;
        public float Pain;
    }
}
