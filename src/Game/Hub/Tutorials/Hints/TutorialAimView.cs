using System.Globalization;
using Engine.Input;

namespace Korvath;

/// <summary>Explains how to aim, until the player presses anywhere.</summary>
public class TutorialAimView : CanvasGroupView
{
    /// <summary>Seconds in which no press counts: who was still running or firing when it came hasn't read a word.</summary>
    private const float Patience = 1;

    /// <summary>Says that one needn't press anything to fire, which holds for fingers only.</summary>
    [Optional] public GameObject header;
    [Optional] public LocalizationText? description;

    /// <summary>Asks for a press of what the player has under his fingers, as soon as one counts.</summary>
    [Optional] public LocalizationText? hint;

    [RunTime] public BindableEvent onClick = new();

    private PointerEntries? _entries;
    private double _opened;
    private int _shown;

    public static TutorialAimView? Instance => SceneInstance<TutorialAimView>.Get();

    private PointerEntries Entries => _entries ??= GameObject.GetOrAddComponent<PointerEntries>();

    private bool IsHeard => Time.RealNow >= _opened + Patience;

    protected override void OnStarted() => Hide();

    protected override void OnShow()
    {
        base.OnShow();
        _opened = Time.RealNow;
        ShowWords();
        Entries.RemoveAll();
        Entries.Click.Add(_ => GoOn());
    }

    protected override void OnHide()
    {
        base.OnHide();
        Entries.RemoveAll();
    }

    /// <summary>Any press counts.</summary>
    protected override void OnUpdate()
    {
        if (!isShowingNow)
            return;
        if (Keys.LabelsVersion != _shown)
            ShowWords();
        if (hint.OrNone()?.GetComponent<Text>() is { } text)
            text.Enabled = IsHeard;
        if (Keys.WasAnyPressed)
            GoOn();
    }

    private void GoOn()
    {
        if (IsHeard)
            onClick.Raise();
    }

    private void ShowWords()
    {
        _shown = Keys.LabelsVersion;
        var device = InputSystem.LastUsed;
        var hasKeys = device != DeviceKind.Touch;
        header.OrNone()?.SetActive(!hasKeys);
        if (hasKeys && description.Exists())
            description.SetText(string.Format(CultureInfo.InvariantCulture, MultiLanguages.AIM_TUTORIAL_DESCRIPTION_KEYS, ControlBindings.Current.shoot.Label(device)));
        hint.OrNone()?.ShowKey(device switch
        {
            DeviceKind.Gamepad => "AIM_TUTORIAL_HINT_PAD",
            DeviceKind.KeyboardAndMouse => "AIM_TUTORIAL_HINT_KEYS",
            _ => "AIM_TUTORIAL_HINT",
        });
    }
}
