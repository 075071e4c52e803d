using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>What a patient player does to stand in the hub again, free to go: he follows whoever explains something, closes windows, and seeks the way out.</summary>
internal sealed class WayHome(Evening evening)
{
    /// <summary>Seconds, as the others.</summary>
    private const int Patience = 120;
    private const int LongestLesson = 420;

    /// <summary>After so long in a fight he lets himself be killed.</summary>
    private const int LongestFight = 40;

    private Vector3 _ledFrom;

    private static int Second => Evening.Second;

    /// <summary>False if he got stuck.</summary>
    public bool Go()
    {
        evening.Device.LetGo();
        var (peace, led) = (0, 0);
        for (var frame = 0; frame < Patience * Second; frame++)
        {
            if (Evening.Game is null)
                LeaveMenu(frame);
            else if (evening.Player.Follow(led < LongestLesson * Second && Newcomer.IsLed)) // told when time is up, too: only then he lets go of his stick
            {
                (peace, frame) = (0, frame - 1);
                if (led++ % (8 * Second) == 8 * Second - 1)
                    PassDoor();
            }
            else if (!Evening.IsFree)
            {
                peace = 0;
                CloseWindows(frame);
                if (CharacterKeys.AreHeard && !LocationLoadManager.Instance!.IsBusy && !Homecoming.IsHome && frame % (5 * Second) == 5 * Second - 1)
                    LeavePlace(frame);
            }
            else if (peace++ == 0)
                GoToMiddle();
            else if (peace > 2 * Second)
                return true;
            evening.Step();
        }
        return false;
    }

    /// <summary>Out of the hall of runs and all other corners of the hub.</summary>
    public static void GoToMiddle()
    {
        if (Evening.Game!.currentPosition is { } arrival)
            FP_Controller.Instance!.Transform.Position = arrival.Position;
    }

    /// <summary>Once a frame. Where a gamepad's cursor rests, Enter would press that again and again; Esc puts it away.</summary>
    public void LeaveMenu(int frame)
    {
        if (frame % Second == 0)
            evening.Device.Press(UIManager.Topmost is null or PersonalDataUsageDialog && !PadCursor.IsShown ? Key.Enter : Key.Escape);
        else if (frame % Second == Second / 2)
            evening.Device.LetGo();
    }

    private void CloseWindows(int frame)
    {
        if (frame % Second == 0 && UIManager.Topmost is { } window)
            evening.Device.Press(window is SelectionBonusWindow ? Key.Digit1 : frame / Second % 4 == 3 ? Key.Enter : Key.Escape);
        else if (frame % Second == Second / 12)
            evening.Device.LetGo();
    }

    /// <summary>The pilot's map of the hub knows no doors: where he gets no further he is set down at the place to which he is led.</summary>
    private void PassDoor()
    {
        if (FP_Controller.Instance.OrNone()?.Transform is not { } player)
            return;
        if (CharacterKeys.AreHeard && Vector3.Distance(player.Position, _ledFrom) < 1 && OffScreenIndicator.Instance.OrNone()?.Targets.FirstOrDefault() is { } goal)
            player.Position = goal.Position with { Y = 1.1f };
        _ledFrom = player.Position;
    }

    private static void LeavePlace(int frame)
    {
        if (frame > LongestFight * Second)
            PlayerHealthController.Instance!.RemoveHealth(1000);
        else if (Evening.Game!.mission.OrNone() is { isWaveActive: true })
            SpawnManager.Instance.OrNone()?.KillAll();
        else if (GameObject.FindFirst<LoadLevelTrigger>() is { } gate)
            FP_Controller.Instance!.Transform.Position = gate.Transform.Position + Vector3.UnitY * 1.1f;
    }
}
