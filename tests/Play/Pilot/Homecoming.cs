using System.Numerics;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>From a fight into the hub's peace: he follows whoever explains something, takes what is his, keeps what he would lose as long as he has a portal,
/// and closes everything else.</summary>
/// <param name="newcomer">Who still needs lessons.</param>
public sealed class Homecoming(InputSource device, Newcomer? newcomer = null)
{
    /// <summary>Without a step, after which something stands in his way.</summary>
    private const int SecondsToDoubt = 8;

    /// <summary>He opens these to get what is in them.</summary>
    private static readonly string[] Gifts = ["DailyRewardWindow", "RewardWindow", "DailyResultWindow", "TournamentResultWindow", "BattlePassRewardWindow", "ShootingGalleryResultWindow"];

    private int _frame;
    private int _peace;
    private Vector3 _last;

    /// <summary>In frames.</summary>
    private static int Second => Host.Current.FrameRate;

    public static bool IsHome => GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission && !LocationLoadManager.IsLoading;

    /// <summary>Once a frame. True when he stands there and nothing more comes.</summary>
    public bool Act()
    {
        var isLed = newcomer?.Follow(Newcomer.IsLed) == true;
        Answer(!isLed && _frame % Second < Second / 2);
        if (_frame++ % (SecondsToDoubt * Second) == 0)
            PassDoor(isLed);
        _peace = IsHome && CharacterKeys.AreHeard && !isLed ? _peace + 1 : 0;
        return _peace > 2 * Second;
    }

    private void Answer(bool isPressed)
    {
        var accepts = UIManager.IsActiveWindow("ResultWindow") || newcomer is not null && Gifts.Any(UIManager.IsActiveWindow)
            || UIManager.Topmost is RaceRoguelikeWindow { okButton.GameObject.IsActive: true }
            || UIManager.IsActiveWindow("DeathWindow") && PlayerDataManager.Data.Portals > 0;
        Hold(Key.Enter, isPressed && accepts);
        Hold(Key.Escape, isPressed && !accepts && AbstractDialog.IsAnyHoldingPlayer);
    }

    /// <summary>His map of the hub knows no doors: where he gets no further he is set down at the place to which he is led.</summary>
    private void PassDoor(bool isLed)
    {
        var player = FP_Controller.Instance!.Transform;
        if (isLed && CharacterKeys.AreHeard && Vector3.Distance(player.Position, _last) < 1 && OffScreenIndicator.Instance.OrNone()?.Targets.FirstOrDefault() is { } goal)
            player.Position = goal.Position with { Y = 1.1f };
        _last = player.Position;
    }

    private void Hold(Key key, bool isHeld)
    {
        if (isHeld)
            device.Press(key);
        else
            device.Release(key);
    }
}
