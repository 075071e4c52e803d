using System.Numerics;
using Benchmarks.Fights;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>Much opens only for who asks. When his time is over he goes to each place of the hub, and of a camp, and presses whatever he sees there, each thing once.
/// What he still hasn't met then has no way that leads to it, or is for fingers alone.</summary>
internal sealed class Curiosity(FightWorld world)
{
    private const float HeightOfMiddle = 1.1f;
    private const float SamePlace = 200;

    /// <summary>In one place. Some windows bring new things for ever.</summary>
    private const int MostPresses = 150;

    private const int LastOfKind = 5;
    private const float MomentToLoad = 6;

    private readonly HashSet<string> _pressed = [];

    private static Transform Player => FP_Controller.Instance!.Transform;

    public void Satisfy()
    {
        PlayerLocalDataController.Instance.IsPersonalDataUsageDialogShowed.Value = false; // as in his first menu
        try
        {
            foreach (var place in FindPlaces().FindAll(static place => place is not SettingsTrigger))
            {
                GoTo(place);
                if (!Homecoming.IsHome)
                    ComeBack();
            }
            RoguelikeManager.StartMode(0);
            world.Arrive();
            RoguelikeManager.GetBonuses(reset: false)[^1].AddBonus();
            for (; GameplayManager.Instance!.mission is not RoguelikeBaseMission; world.Arrive())
            {
                RoguelikeManager.GenerateNextMission();
                RoguelikeManager.NextLocation();
            }
            FindPlaces().ForEach(GoTo);
            world.Press(Key.Escape, pause: 1); // last of all: the settings lead to the main menu
            PressAll();
            world.Wait(MomentToLoad);
            PressAll();
        }
        catch (Exception broken) when (broken is TimeoutException or NullReferenceException)
        {
            Console.Error.WriteLine($"He couldn't see all: {broken}");
        }
    }

    private static List<AbstractZoneTrigger> FindPlaces() => AbstractZoneTrigger.all.FindAll(static place => Vector3.Distance(place.Transform.Position, Player.Position) < SamePlace);

    private void GoTo(AbstractZoneTrigger place)
    {
        Player.Position = place.Transform.Position with { Y = HeightOfMiddle };
        world.Wait(2);
        if (place is ButtonZoneTrigger && UIManager.Topmost is null)
            place.OpenWindow();
        PressAll();
    }

    private void ComeBack()
    {
        world.Arrive();
        _ = GameplayManager.Instance!.ReturnToBase(teleport: false);
        world.ComeHome();
    }

    private void PressAll()
    {
        for (var press = 0; press < MostPresses; press++)
            if (FindNew() is { } control)
                Click(control);
            else if (UIManager.Topmost is null)
                return;
            else
                world.Press(press % 4 == 3 ? Key.Enter : Key.Escape); // some windows want an answer
    }

    /// <summary>PLAY leads away, so it is the last.</summary>
    private Control? FindNew() => GameObject.FindAll<Control>().OfType<Control>()
        .OrderBy(static control => control.Name == "playButton").ThenByDescending(static control => DepthOf(control.Transform)).FirstOrDefault(IsNew);

    /// <summary>What lies on a button is pressed before it: the button may lead away, too.</summary>
    private static int DepthOf(Transform? element) => element is null ? 0 : 1 + DepthOf(element.Parent);

    private bool IsNew(Control control) => control.IsUsable && control != UIManager.Topmost?.escButton && control.Transform is RectTransform rect && !_pressed.Contains(NameOf(control)) && Pointer.Reaches(rect);

    private void Click(Control control)
    {
        _pressed.Add(NameOf(control));
        var finger = Pointer.Create();
        finger.Press((RectTransform)control.Transform);
        finger.Release();
        world.Wait(0.6f);
    }

    /// <summary>A window may hold a hundred cards: of one kind the first few have it all.</summary>
    private static string NameOf(Control control)
    {
        var parent = control.Transform.Parent;
        var place = parent?.Children.TakeWhile(other => other != control.Transform).Count(other => other.Name == control.Name) ?? 0;
        return $"{UIManager.Topmost?.Name}/{parent?.Name}/{control.Name} {Math.Min(place, LastOfKind)}";
    }
}
