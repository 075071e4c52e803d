using System.Diagnostics.CodeAnalysis;
using Benchmarks.Fights;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>One player from an empty folder on. He reads hints, buys, builds, and turns to another way to play whenever a level has beaten him or two are won.
/// Every day he has two hours for it.</summary>
internal sealed class Life : IDisposable
{
    private const float FirstMinutes = 25 * 60;
    private const int FreeWaves = 6;
    private const int ShortVisit = 1;
    private const float MostMinutes = 20;
    private const float Evening = 120;
    private const float Night = 22 * 60;

    /// <summary>From an evening's seed to the next one's: so chance goes on otherwise each evening, and no two lives share one.</summary>
    private const int Evenings = 1000;

    private static readonly LocationGroupType[] Groups = [LocationGroupType.Classic, LocationGroupType.Hardcore, LocationGroupType.TimeShifting];

    private readonly PilotSkill _skill;
    private readonly int _seed;
    private readonly string _folder = Directory.CreateTempSubdirectory("life").FullName;
    private readonly Diary _diary = new();
    private FightWorld _world;
    private Errands _errands;
    private readonly Dictionary<string, int> _lost = [];
    private int _turn;
    private int _returns;
    private int _evenings;

    public Life(PilotSkill skill, int seed)
    {
        (_skill, _seed) = (skill, seed);
        Start(date: null);
        PlayerLocalDataController.Instance.IsPersonalDataUsageDialogShowed.Value = true; // he has said yes in the menu, so there are films
    }

    private static GameplayManager Game => GameplayManager.Instance!;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    public Diary Live(float minutes)
    {
        try
        {
            _diary.Spend("first minutes", () => _world.LearnToWalk(FirstMinutes));
            _diary.Spend("first minutes", _world.ComeHome);
            while (_diary.Now < minutes && ChooseAndPlay())
                if (_diary.Now > _evenings * Evening)
                    Sleep();
            _errands.Go();
            _diary.SumUpHour();
            _diary.SumUp(new Curiosity(_world).Satisfy);
        }
        catch (TimeoutException fault)
        {
            _diary.StuckAt = Describe(fault);
        }
        return _diary;
    }

    [MemberNotNull(nameof(_world), nameof(_errands))]
    private void Start(DateTime? date)
    {
        _world = new FightWorld(_skill, _seed + Evenings * _evenings++, isNew: true, data: _folder, frameRate: FrameRates.Of(_seed), date: date) { Passed = _diary.Watch };
        _world.Pilot.KnowsAnswers = true;
        _diary.Listen();
        _errands = new Errands(_world, _diary);
    }

    /// <summary>Much waits for another day, or for another start of the program.</summary>
    private void Sleep()
    {
        var date = Device.UtcNow.AddMinutes(Night);
        _diary.EndEvening();
        _world.Dispose();
        Start(date);
        _world.ComeHome();
    }

    private string Describe(TimeoutException fault) =>
        $"{fault.Message} {Standstill.Describe()}, after \"{_diary.Lines.FindLast(static line => line.Speaks)?.What}\"";

    /// <summary>False if the game has nothing more for him.</summary>
    private bool ChooseAndPlay()
    {
        _errands.Go();
        _diary.NoteLevels();
        _diary.SumUpHour();
        var next = FindLevel();
        Func<bool>[] others = [Explore, PlayDaily, Explore, () => FightFreely(next)];
        if (_turn++ % 3 != 2 && Advance(next))
            return true;
        for (var i = 0; i < others.Length; i++)
            if (others[(_turn / 3 + i) % others.Length]())
                return true;
        return next is not null;
    }

    /// <summary>The easiest of the map: it tells how dangerous each is.</summary>
    private LocationDataContainer? FindLevel() => Groups.SelectMany(static group => LocationManager.Instance!.GetLocationGroupData(group)!.locationsList)
        .Where(level => level is { serialNumber: > 0, canLoadScene: true, hasStoryMode: true } && level.IsLevelOpened() && !level.IsLevelPassed(level) && _lost.GetValueOrDefault(level.name) < Diary.MostAttempts)
        .MinBy(static level => level.storyModeLocationData!.power);

    /// <summary>Where no level is open the next one costs gears, which waves bring.</summary>
    private bool Advance(LocationDataContainer? next)
    {
        if (next is null)
            return FightFreely(next);
        Attempt(next);
        return true;
    }

    private void Attempt(LocationDataContainer level)
    {
        _diary.Compare(level);
        var visit = default(Visit);
        _world.Group = LocationManager.GetLocationGroupType(level);
        _diary.Spend("story", () => visit = new Attempt(_world, level.serialNumber).Play());
        _world.Group = LocationGroupType.Classic;
        _diary.Settle(level, visit!.IsWon);
        if (visit.StuckAt is { } place)
            _diary.Note($"stands still: {place}", speaks: false);
        if (visit.IsWon)
            return;
        _lost[level.name] = _lost.GetValueOrDefault(level.name) + 1;
        _turn = _turn / 3 * 3 + 2; // first something else
    }

    private bool PlayDaily()
    {
        if (!GameplayManager.IsDailyMissionUnlocked || DailyMissionManager.Instance!.dailies.Find(static daily => daily.IsOpen && !DailyMissionManager.Instance.IsDailyMissionPassed(daily.index)) is not { } next)
            return false;
        _diary.Spend("daily levels", () =>
        {
            _errands.Visit(GameModeTrigger.Instance!);
            GameModeWindow.Instance!.enterDailyButtons[next.index].button.Click();
            _world.Wait(1);
            FightAndLeave(waves: 1);
        });
        return true;
    }

    private bool Explore()
    {
        if (!RoguelikeManager.CanActivatePortal || PlayerDataManager.Data.RoguelikeData.Tickets < StartRoguelikeMenu.GetPrice())
            return false;
        _diary.Spend("runs", () =>
        {
            _errands.EnterRun();
            try
            {
                Road.Go(_world);
            }
            catch (TimeoutException fault)
            {
                _world.LetGo(); // or the shops' cards run on under a held key
                _diary.Note(fault.Message, speaks: false); // he gives this run up
            }
            if (!PlayerHealthController.Instance!.isDead)
            {
                _world.Arrive();
                _ = Game.ReturnToBase(teleport: false);
            }
            _world.ComeHome();
        });
        return true;
    }

    /// <summary>In the best level that he has won.</summary>
    private bool FightFreely(LocationDataContainer? next)
    {
        if (LocationManager.Instance!.GetLocationGroupData(LocationGroupType.Classic)!.locationsList.LastOrDefault(static level => level.serialNumber > 0 && level.IsLevelPassed(level)) is not { } won || won == next)
            return false;
        var waves = _returns++ % 2 == 0 ? FreeWaves : ShortVisit;
        _diary.Spend(waves == ShortVisit ? "short visits" : "free waves", () =>
        {
            _world.Enter(won.serialNumber);
            FightAndLeave(waves);
        });
        return true;
    }

    private void FightAndLeave(int waves)
    {
        _world.Arrive();
        var (mission, end) = (Game.mission, _diary.Now + MostMinutes);
        while (Game.mission == mission && !PlayerHealthController.Instance!.isDead)
        {
            if (_diary.Now > end)
                throw new TimeoutException("He never came home.");
            var passed = Game.levelResultData.battleWavesPassed;
            var isDone = passed >= waves || passed > 0 && _world.Pilot.IsWorn;
            _world.Pilot.Goal = isDone && !mission!.isWaveActive ? GameObject.FindFirst<LoadLevelTrigger>()?.Transform.Position : null;
            _world.Frame();
        }
        _world.Pilot.Rest();
        _world.ComeHome();
    }
}
