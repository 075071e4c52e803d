using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Plays for the first time. He knows no stages: he reads hints, presses what they point at, and follows the arrow.</summary>
public sealed class Newcomer(InputSource device, PilotSkill skill, int seed = 1)
{
    private const int Held = 4;
    private const int Rest = 20;

    private int _frame;
    private Key _pressed;

    public Pilot Pilot { get; } = new(device, skill, seed);

    /// <summary>He doesn't wait for the end of films.</summary>
    public bool SkipsFilms { get; set; }

    /// <summary>Once a frame.</summary>
    public void Act()
    {
        var beat = _frame++ % (Held + Rest);
        if (beat == Held)
            device.Release(_pressed);
        if (Read() is { } answer)
        {
            Pilot.Rest();
            if (beat == 0)
                answer();
            return;
        }
        Pilot.Goal = OffScreenIndicator.Instance.OrNone()?.Targets.Select(static target => (Vector3?)target.Position).FirstOrDefault();
        Pilot.Act();
    }

    /// <summary>What the screen asks for, or nothing.</summary>
    private Action? Read()
    {
        if (AbstractCutsceneController.isCutsceneNow)
            return () => { if (SkipsFilms) CinematicCutscenePlayer.Instance!.SkipCutscene(); };
        if (TutorialAimView.Instance is { isShowingNow: true })
            return () => Press(Key.MouseLeft);
        if (TutorialWindow.Instance is not { } hint || !CharacterKeys.AreHeard && !AbstractDialog.IsAnyHoldingPlayer)
            return null;
        if (hint.okButtonsList.Find(static button => button.GameObject.IsActive && button.IsUsable) is { } ok && hint.bubbleWindowRoot.IsActive)
            return () => Click(ok.Rect);
        return CanvasObject.all.Find(static item => TutorialWindow.IsPointingAt(item.Transform))?.Rect is { } target ? () => Click(target) : null;
    }

    private void Click(RectTransform element)
    {
        var corners = element.GetWorldCorners();
        device.PlaceMouse(new Vector2((corners[0].X + corners[2].X) / 2, (corners[0].Y + corners[2].Y) / 2));
        Press(Key.MouseLeft);
    }

    private void Press(Key key)
    {
        _pressed = key;
        device.Press(key);
    }
}
