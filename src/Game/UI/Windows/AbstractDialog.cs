namespace Korvath;

/// <summary>The base of every window. A window exists from its opening by <see cref="UIManager"/> to its destruction.</summary>
public abstract class AbstractDialog : Component, ISampled
{
    /// <summary>The windows that exist, the newest last.</summary>
    public static readonly List<AbstractDialog> all = [];

    /// <summary>Raised after a window was added to <see cref="all"/> or taken out.</summary>
    public static readonly BindableEvent OnWindowsCountChanged = new();

    /// <summary>The name by which code finds and closes the window: that of its file, unless another is written.</summary>
    public string windowTag = "";

    public bool needMuteTradersSound;
    public bool needMutePortalsSound;

    /// <summary>The player can't walk while the window is open, and its keys are heard. Without it he keeps keys, mouse, Esc and the way out of the hub.</summary>
    public bool needDisableControl = true;

    /// <summary>Away from home the game stands still until the window has gone: nobody is struck while he reads.</summary>
    public bool haltsFight;

    /// <summary>The window shows prices: the HUD's purse stays in sight above it.</summary>
    public bool showsBalance;

    /// <summary>The button that Esc presses; a window without one stays. It calls <see cref="Close"/>.</summary>
    public Button escButton;

    protected readonly SoundEventItem _mainSound = new();

    private bool _appIsQuitting;

    /// <summary>A window is open that wants the player's hands. One that leaves him the controls lies over a fight like a part of the HUD.</summary>
    public static bool IsAnyHoldingPlayer
    {
        get
        {
            foreach (var window in all)
                if (window.needDisableControl)
                    return true;
            return false;
        }
    }

    /// <summary>The game stands still for a window.</summary>
    public static bool IsAnyHalting
    {
        get
        {
            foreach (var window in all)
                if (window.IsHalting)
                    return true;
            return false;
        }
    }

    /// <summary>It has a shade, through which the HUD would shine.</summary>
    public bool IsDimming { get; protected set; }

    /// <summary>It is answered and only fades away: keys are meant for what lies below it.</summary>
    public bool IsLeaving { get; protected set; }

    /// <summary>The game stands still for this window, until it has gone at the latest.</summary>
    protected bool IsHalting
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            GameplayManager.Instance.OrNone()?.SetPause(value);
        }
    }

    /// <summary>Closes the window. Add to it what has to happen then.</summary>
    public Action? OnBackClick { get; set; }

    /// <summary>The player leaves the window. Override it where more belongs to that, or an answer.</summary>
    public virtual void Close() => UIManager.CloseWindow(this);

    public virtual void ShowSample() { }

    public virtual bool ShowOtherSample() => false;

    protected virtual void ReleaseAllSounds() => _mainSound.Release();

    protected override void OnCreated()
    {
        if (windowTag.Length == 0)
            windowTag = Name;
        IsDimming = GetComponentBelow<Shade>(withHidden: true).Exists();
        escButton.OrNone()?.Clicked.Add(Close);
        all.Add(this);
        IsHalting = haltsFight && !LocationLoadManager.IsLoading
            && (!GameplayManager.IsPlayerOnBase() || ShootingGalleryManager.IsPractising);
        OnWindowsCountChanged.Raise();
    }

    protected override void OnEnabled() => SwitchControl(false);

    protected override void OnDisabled() => SwitchControl(true);

    protected override void OnQuit() => _appIsQuitting = true;

    protected override void OnDestroyed()
    {
        all.Remove(this);
        if (_appIsQuitting)
            return;
        IsHalting = false;
        OnWindowsCountChanged.Raise();
        if (GameGUIManager.Instance is { } hud)
            hud.portalsView.OrNone()?.UpdateView(true);
    }

    /// <summary>The last window that holds the player lets him go.</summary>
    private void SwitchControl(bool enable)
    {
        if (needDisableControl && !(enable && all.Exists(other => other != this && other.needDisableControl && other.IsActiveAndEnabled)))
            GameGUIManager.Instance.OrNone()?.SwitchControl(enable);
    }
}
