using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>However an evening went: at home, in the next level and in the next run all is as it would be after a new start of the program.</summary>
internal sealed class NewStart(Evening evening, Findings findings)
{
    private const float Moment = 1.3f;

    /// <summary>Films and windows that greet him have begun by then.</summary>
    private const float ThingsToCome = 3;
    private const int LessonsInCalm = 2;

    /// <summary>Below this element lie the buttons of offers.</summary>
    private const string Offers = "/offerButtons/";

    private static readonly Action[] Places = [static () => { }, EnterFirstLevel, EnterRun];

    /// <summary>What moves by itself, or differs between two starts between which nobody did anything.</summary>
    private static readonly HashSet<string> Restless = [];

    private readonly WayHome _wayHome = new(evening);

    /// <summary>Finds out what differs without anybody's doing: in an evening of its own, so that the others stay as their seeds make them.</summary>
    public static void LearnCalm()
    {
        var findings = new Findings(seed: 0);
        using var evening = new Evening(seed: 0, isNewPlayer: false, isDrawn: false, new Random(0), findings);
        var calm = new NewStart(evening, findings);
        for (var place = 0; place < Places.Length; place++)
            for (var time = 0; time < LessonsInCalm; time++)
            {
                evening.Restart();
                calm._wayHome.Go();
                Restless.UnionWith(calm.ReadAround(place).Select(static change => change.Name));
            }
    }

    /// <summary>Tells what differs at a place before and after a new start of the program. He begins in the hub.</summary>
    public void Compare(int place)
    {
        foreach (var (name, was, now) in ReadAround(place))
            findings.Tell($"other after a new start: {name}", $"{was} before, {now} after, {WhereIs(place)}");
    }

    /// <summary>A lesson, news or a gift of the day that he has had since, or a pack that the store has delivered late, changes what he meets: he is led to the runs from the moment on in which somebody announces them.</summary>
    private static string DescribePlayer() =>
        $"{Belongings.Count} {PlayerDataManager.Data.GetLastDailyReward()} {PlayerLocalDataController.Instance.RealPurchaseTotalCount.Value} {PlayerLocalDataController.Instance.IsNewGameModeRoguelikeWindowShowed.Value} {string.Join(' ', Changes.TableOf(PlayerDataManager.Data.ToJson()).Where(static entry => entry.Key.StartsWith("/tutorial/", StringComparison.Ordinal)))}";

    private static string WhereIs(int place) => place switch { 0 => "at home", 1 => "in the first level", _ => "in a new run" };

    private List<(string Name, string Was, string Now)> ReadAround(int place)
    {
        if (ReadAt(place) is not { } before || place > 0 && !_wayHome.Go())
            return [];
        var known = DescribePlayer();
        var areOffersOld = evening.HasMovedClock;
        evening.Restart();
        if (!_wayHome.Go())
        {
            findings.Tell("stuck after a new start", Standing.Describe());
            return [];
        }
        if (DescribePlayer() != known || ReadAt(place) is not { } after)
            return [];
        if (place > 0)
            _wayHome.Go();
        var changes = Changes.Between(before, after).Where(change => !Restless.Contains(change.Name) && !(areOffersOld && change.Name.Contains(Offers))).ToList();
        return changes.FindAll(change => !changes.Exists(other => change.Name.StartsWith($"{other.Name}/", StringComparison.Ordinal))); // what holds a part tells it, too
    }

    /// <summary>Always at the same spot and with the same weapon. Nothing if he didn't get there, or if a lesson waits for him, which a new start ends.</summary>
    private Dictionary<string, string>? ReadAt(int place)
    {
        Places[place]();
        if (!evening.PassUntil(static () => Evening.IsAwake, seconds: 30))
            return null;
        evening.Pass(ThingsToCome);
        if (!Evening.IsAwake || Evening.IsFree != (place == 0) || TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true)
            return null;
        SpawnManager.Instance.OrNone()?.KillAll(); // some slow him down
        TakeMouse();
        WayHome.GoToMiddle();
        ShortcutManager.Instance.OrNone()?.shortcutsList.Find(static button => button.IsWeapon)?.Press();
        evening.Pass(3);
        var first = Surroundings.Read();
        evening.Pass(Moment);
        var second = Surroundings.Read();
        if (!Evening.IsAwake)
            return null;
        Restless.UnionWith(Changes.Between(first, second).Select(static change => change.Name));
        return second;
    }

    /// <summary>Fingers, gamepads and a cursor that he has called have controls of their own on the screen.</summary>
    private void TakeMouse()
    {
        evening.Devices.MoveMouse(Vector2.One);
        evening.Press(Key.W, 0.1f);
        if (!Mouse.IsCaptured)
            evening.Press(Key.PadView);
        evening.Devices.Press(Key.W); // on the keyboard, where his own device would lean a stick; a mouse alone counts as a part of the gamepad that was just touched
        evening.Pass(0.1f);
        evening.Devices.Release(Key.W);
        evening.Pass(0.1f);
    }

    private static void EnterFirstLevel()
    {
        LocationManager.Instance!.currentLocationGroupType = LocationGroupType.Classic;
        LocationLoadManager.Instance!.LoadLevel(showExitCutscene: false, 1, offsetTime: 0);
    }

    private static void EnterRun()
    {
        RoguelikeManager.ResetProgress();
        RoguelikeManager.StartMode(0);
    }
}
