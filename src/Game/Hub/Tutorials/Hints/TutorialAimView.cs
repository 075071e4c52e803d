using Engine.Input;

namespace Korvath;

/// <summary>Explains how to aim, until the player presses anywhere.</summary>
public class TutorialAimView : CanvasGroupView
{
    /// <summary>Asks for what the player has under his fingers.</summary>
    [Optional] public LocalizationText? hint;

    [RunTime] public BindableEvent onClick = new();

    private PointerEntries? _entries;

    public static TutorialAimView? Instance => SceneInstance<TutorialAimView>.Get();

    private PointerEntries Entries => _entries ??= GameObject.GetOrAddComponent<PointerEntries>();

    protected override void OnStarted() => Hide();

    protected override void OnShow()
    {
        base.OnShow();
        if (hint.Exists())
            hint.ShowKey(InputSystem.LastUsed == DeviceKind.Touch ? "AIM_TUTORIAL_HINT" : "AIM_TUTORIAL_HINT_KEYS");
        Entries.RemoveAll();
        Entries.Click.Add(_ => onClick.Raise());
    }

    protected override void OnHide()
    {
        base.OnHide();
        Entries.RemoveAll();
    }

    /// <summary>Any press counts.</summary>
    protected override void OnUpdate()
    {
        if (isShowingNow && Keys.WasAnyPressed)
            onClick.Raise();
    }
}
