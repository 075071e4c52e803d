using Benchmarks.Fights;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>Somebody who wants to break the game: he presses whatever is there, twice and too early, runs into everything, dies while he wins and ends the program in the middle:
/// <c>vandal [MINUTES] [TIMES] [FIRST SEED] [FOLDER]</c>. Tells each error and each broken promise with what he did before. Of four players one begins with the first lessons, and one has the later lessons before him.
/// One of three has a gamepad, and one plays with his fingers. The variable VANDAL lets him tell all that he does; the same seed does nearly the same again, for some things happen on other threads.</summary>
internal sealed class Vandal : IDisposable
{
    private const int ActsUntilRest = 6;
    private const int LongestLessons = 60 * 60;

    private readonly Random _chance;
    private readonly Findings _findings;
    private readonly Evening _evening;
    private readonly Pranks _pranks;
    private readonly WayHome _wayHome;
    private readonly Acts _atHome;
    private readonly FightActs _away;
    private readonly Belongings _belongings;
    private readonly Reflexes _reflexes;
    private readonly NewStart _newStart;
    private readonly ResumedRun _resumedRun;
    private readonly int _seed;
    private readonly string? _pictures;

    private Vandal(int seed, string? pictures)
    {
        (_seed, _pictures) = (seed, pictures);
        _chance = new Random(seed);
        _findings = new Findings(seed);
        _evening = new Evening(seed, IsNew, isDrawn: pictures is not null, _chance, _findings);
        _pranks = new Pranks(_chance, _evening, _findings);
        _wayHome = new WayHome(_evening);
        _atHome = new HubActs(_evening, _pranks, _chance, _findings);
        _away = new FightActs(_evening, _pranks, _chance, _findings, _wayHome);
        _belongings = new Belongings(_evening, _findings);
        _reflexes = new Reflexes(_evening, _findings);
        _newStart = new NewStart(_evening, _findings);
        _resumedRun = new ResumedRun(_evening, _wayHome, _away, _chance, _findings);
        _ = new Promises(_evening, _findings);
        _ = new StrayWindows(_evening, _findings);
        _ = new Outfit(_evening, _findings);
        _ = new Receipts(_evening, _findings);
    }

    /// <summary>He sees the game for the first time.</summary>
    private bool IsNew => _seed % 4 == 0;

    /// <summary>He knows the first lessons alone.</summary>
    private bool IsLearner => _seed % 4 == 2;

    public static int Run(string[] words)
    {
        var minutes = Words.Number(words, 0, 30);
        var times = Words.Number(words, 1, 1);
        var first = Words.Number(words, 2, 1);
        var found = 0;
        NewStart.LearnCalm();
        for (var seed = first; seed < first + times; seed++)
        {
            using var vandal = new Vandal(seed, words.ElementAtOrDefault(3));
            vandal.Live(minutes * 60);
            found += vandal._findings.Count;
        }
        return found > 0 ? 1 : 0;
    }

    public void Dispose() => _evening.Dispose();

    private void Live(int seconds)
    {
        if (IsNew)
            Learn();
        ComeToRest();
        if (IsLearner)
            ForgetLessons();
        BeRich();
        _ = new Payers(_evening, _findings);
        for (var act = 1; _findings.Seconds < seconds; act++)
        {
            Act();
            _belongings.Check();
            if (_chance.Next(3) == 0)
                _reflexes.Try();
            KeepPicture();
            if (act % ActsUntilRest == 0)
                EndProgram();
        }
        Console.WriteLine($"# seed {_seed} at {FrameRates.Of(_seed)} frames a second with {MainDevices.Of(_seed)}: {_findings.Seconds / 60:0} minutes, {_evening.Starts} starts, {_findings.Count} things to look at");
    }

    private void Act()
    {
        if (Evening.Game is null || FP_Controller.Instance.OrNone() is null)
            ComeToRest();
        else
            (Homecoming.IsHome ? _atHome : _away).DoAny();
    }

    /// <summary>In the middle of whatever he does, or after he has come to rest.</summary>
    private void EndProgram()
    {
        if (_chance.Next(4) == 0)
        {
            if (_chance.Next(3) == 0)
                _evening.Kill();
            else if (_chance.Next(2) == 0)
                _belongings.CheckNewStart();
            else
                _evening.Restart(hoursAway: _chance.Next(80));
        }
        else if (!ComeToRest())
            return;
        else if (_chance.Next(4) == 0)
            _resumedRun.Check();
        else
            _newStart.Compare(_chance.Next(3));
    }

    private bool ComeToRest()
    {
        if (_wayHome.Go())
            return true;
        _findings.Tell("stuck", Standing.Describe());
        _evening.Restart();
        if (_wayHome.Go())
            return true;
        _findings.Tell("stuck for ever", Standing.Describe());
        return false;
    }

    /// <summary>Between his pranks he does what the first lessons ask for, until they are over.</summary>
    private void Learn()
    {
        for (var begun = _findings.Seconds; !TutorialManager.isMainTutorialPart2Completed;)
        {
            if (_findings.Seconds - begun > LongestLessons)
            {
                _findings.Tell($"stuck in the first lessons at {Newcomers.Stage()}", Standing.Describe());
                return;
            }
            if (_chance.Next(8) == 0)
                _evening.Restart();
            for (var prank = _chance.Next(12); prank > 0; prank--)
                _pranks.PlayOne();
            _evening.Device.LetGo();
            for (var frame = _chance.Next(5, 60) * Evening.Second; frame > 0 && !TutorialManager.isMainTutorialPart2Completed; frame--)
            {
                if (Evening.Game is null)
                    _wayHome.LeaveMenu(frame);
                else
                    _evening.Player.Act();
                _evening.Step();
            }
        }
        _findings.Note($"knows the way after {_findings.Seconds:0} s");
    }

    private void ForgetLessons()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(false));
        var lessons = PlayerDataManager.Data.Tutorial;
        lessons.PrologueTutorialCompleted = lessons.MainTutorialCompleted = lessons.MainTutorialPart2Completed = lessons.CarTutorialCompleted = true;
        PlayerDataManager.SaveAllData();
        _evening.Restart();
        ComeToRest();
    }

    /// <summary>As far as he would be after some evenings.</summary>
    private void BeRich()
    {
        var data = PlayerDataManager.Data;
        data.Money += _chance.Next(4) * 40_000;
        data.Details += _chance.Next(3) * 60;
        data.Portals += _chance.Next(3);
        data.RoguelikeData.Tickets += 5;
        data.RoguelikeData.RCoin += _chance.Next(3) * 400;
        for (var level = _chance.Next(14); level > 0; level--)
            if (LocationManager.Instance!.GetLocationContainer(LocationGroupType.Classic, level) is { } place)
                place.isOpened = true;
        if (_chance.Next(3) == 0)
            FillPockets();
        else
            GiveWeapons(_chance.Next(10));
        _ = PlayerDataManager.SaveAtOnce();
        _evening.Pass(0.5f);
    }

    /// <summary>Prizes and packs find him with all that they bring.</summary>
    private void FillPockets()
    {
        _evening.PassUntil(static () => SkinManager.IsLoaded, seconds: 5);
        Goods.FillPockets();
        _findings.Note("has full pockets");
    }

    private void GiveWeapons(int count)
    {
        WeaponItemData[] arsenal = [.. WeaponItemsManager.Instance!.weaponDataList.items.OfType<WeaponItemData>().Where(static weapon => weapon is { availableShortcut: > 0, skins.Count: > 0 })];
        for (; count > 0; count--)
        {
            var weapon = arsenal[_chance.Next(arsenal.Length)];
            Inventory.Instance!.AddItem(weapon);
            WeaponItemsManager.Instance.UseItemByItemID(weapon.itemID, purchased: true);
        }
    }

    private void KeepPicture()
    {
        if (_pictures is null)
            return;
        var name = new string([.. _findings.LastAct.Select(static letter => char.IsLetterOrDigit(letter) ? letter : '_').Take(40)]);
        _evening.SavePicture(Path.Combine(_pictures, $"{_seed}_{_findings.Seconds:00000}_{name}.png"));
    }
}
