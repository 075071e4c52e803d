using Engine.Rendering;

namespace Korvath;

// How to walk, look and aim. Each lesson ends when he does it, with whatever device.
public partial class PrologueTutorial
{
    /// <summary>In units of the HUD's canvas.</summary>
    private const float SmallestOutline = 40;

    private static bool HasPistolInHand =>
        WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is { } weapon && weapon.weaponData == Data?.armoryRoomWeapon;

    private static bool IsZombieInView => Camera.Main is { } eye && AimTargetObject.all.Exists(target => target.IsValid() && IsWorthAShot(target.GetBounds(eye).Size));

    /// <summary>Large enough to aim at. Beside the picture an outline has no width.</summary>
    private static bool IsWorthAShot(Vector2 outline) => MathF.Min(outline.X, outline.Y) > SmallestOutline;

    private static PlayerInputController.TouchScreenInputs? Touch => PlayerInputController.Instance.OrNone()?.touchScreenInputs;

    private void TeachControls()
    {
        Touch?.moveJoystick.onClick.Add(OnJoystickClick);
        Touch?.lookPad.OrNone()?.onClick.Add(OnLookpadClick);
        if (TutorialControlsView.Instance.OrNone() is not { } view)
            return;
        view.Show();
        view.SetJoystickView(true);
        view.SetLookpadView(true);
    }

    private void OnJoystickClick()
    {
        if (!isActiveNow)
            return;
        Touch?.moveJoystick.onClick.Remove(OnJoystickClick);
        TutorialControlsView.Instance.OrNone()?.SetJoystickView(false);
        _ = NextStage(Stage.SecondControl) || NextStage(Stage.FirstControl);
    }

    private void OnLookpadClick()
    {
        if (!isActiveNow)
            return;
        Touch?.lookPad.OrNone()?.onClick.Remove(OnLookpadClick);
        TutorialControlsView.Instance.OrNone()?.SetLookpadView(false);
        _ = NextStage(Stage.SecondControl) || NextStage(Stage.FirstControl);
    }

    /// <summary>The words speak of a zombie and of a shot, so both gun and zombie must be before his eyes.</summary>
    private IEnumerator<Wait> TeachAimAtFirstSight()
    {
        while (!(HasPistolInHand && IsZombieInView))
        {
            yield return Wait.Frame;
            if (!isActiveNow || stage != Stage.Aim)
                yield break;
        }
        TeachAim();
    }

    /// <summary>The game stands still: enemies are on their way.</summary>
    private void TeachAim()
    {
        if (TutorialAimView.Instance.OrNone() is not { } view)
        {
            NextStage(Stage.Aim);
            return;
        }
        _guiManager?.SwitchControl(false);
        _gameManager?.SetPause(true);
        view.onClick.Add(OnAimViewClick);
        view.Show();
    }

    private void OnAimViewClick()
    {
        if (!isActiveNow)
            return;
        EndAimLesson();
        NextStage(Stage.Aim);
    }

    private void EndAimLesson()
    {
        if (TutorialAimView.Instance.OrNone() is not { isShowingNow: true } view)
            return;
        view.onClick.Remove(OnAimViewClick);
        view.Hide();
        _gameManager?.SetPause(false);
    }

    private void EndLessons()
    {
        Touch?.moveJoystick.onClick.Remove(OnJoystickClick);
        Touch?.lookPad.OrNone()?.onClick.Remove(OnLookpadClick);
        TutorialControlsView.Instance.OrNone()?.Hide();
        EndAimLesson();
    }
}
