namespace Korvath;

/// <summary>Explains how to aim, until the player presses anywhere.</summary>
public class TutorialAimView : CanvasGroupView
{
    [RunTime] public BindableEvent onClick = new();

    private PointerEntries? _entries;

    public static TutorialAimView? Instance => SceneInstance<TutorialAimView>.Get();

    private PointerEntries Entries => _entries ??= GameObject.GetOrAddComponent<PointerEntries>();

    protected override void OnStarted() => Hide();

    protected override void OnShow()
    {
        base.OnShow();
        Entries.RemoveAll();
        Entries.Click.Add(_ => onClick.Raise());
    }

    protected override void OnHide()
    {
        base.OnHide();
        Entries.RemoveAll();
    }

    /// <summary>Any press counts, also one of a key: the player has just been told to fire.</summary>
    protected override void OnUpdate()
    {
        if (isShowingNow && ControlBindings.Current is var keys && (keys.shoot.WasPressed || keys.confirm.WasPressed))
            onClick.Raise();
    }
}
