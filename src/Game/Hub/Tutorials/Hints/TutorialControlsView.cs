namespace Korvath;

/// <summary>Shows a new player with what he walks and looks around. Each half goes when he has done it.</summary>
public class TutorialControlsView : CanvasGroupView
{
    public CanvasGroupView joystickView;
    public CanvasGroupView lookpadView;

    public static TutorialControlsView? Instance => SceneInstance<TutorialControlsView>.Get();

    public void SetJoystickView(bool show) => joystickView.SetShown(show);

    public void SetLookpadView(bool show) => lookpadView.SetShown(show);

    protected override void OnStarted() => Hide();
}
