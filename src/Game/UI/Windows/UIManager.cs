using System.Runtime.CompilerServices;
using Engine.Input;

namespace Korvath;

/// <summary>Opens, finds and closes windows. Each window has an opener of its name under Openers.</summary>
public partial class UIManager : Component
{
    private static UIManager? _instance;

    /// <summary>Only in the menu scene.</summary>
    [Optional] public MainMenuWindow mainMenu;

    /// <summary>Windows that open in the middle of a fight: they are read while the scene starts.</summary>
    public List<string> readAhead = [];

    private double _lastBack = double.NegativeInfinity;
    private bool _wasForPause;

    /// <summary>The window manager of the loaded scenes; made where there is none.</summary>
    public static UIManager Instance
    {
        get
        {
            if (!_instance.Exists())
                _instance = GameObject.FindFirst<UIManager>() ?? Make();
            return _instance;
        }
    }

    public static MainMenuWindow? MainMenu => Instance.mainMenu.OrNone();

    /// <summary>The parent of every window.</summary>
    public Transform CanvasTransform => Transform;

    public Canvas GetCanvas => GetComponent<Canvas>()!;

    /// <summary>Opens the window of a path such as "UI/PopupWindow"; none if it can't be opened.</summary>
    public AbstractDialog? LoadWindow(string path)
    {
        if (GameObject.Scene is not { IsLoaded: true })
        {
            Log.Warning($"'{path}' isn't opened: its scene is going.");
            return null;
        }
        if (Resources.Prefab(path)?.GetComponent<AbstractDialog>() is not { } template)
        {
            Log.Error($"LoadWindow() ERROR. Path = {path}");
            return null;
        }

        var window = Copy(template, CanvasTransform);
        window.OnBackClick = () => Destroy(window.GameObject);
        return window;
    }

    /// <summary>Closes the newest window with this tag. What the player leaves goes by <see cref="AbstractDialog.Close"/>.</summary>
    public static void CloseWindow(string windowTag)
    {
        if (AbstractDialog.all.FindLast(window => window.windowTag == windowTag) is { } newest)
            CloseWindow(newest);
        else if (typeof(UIManager).GetMember(windowTag).Length == 0)
            Log.Once(LogLevel.Warning, $"No window is ever called '{windowTag}', so none closes.");
    }

    internal static void CloseWindow(AbstractDialog window)
    {
        if (window.OnBackClick is { } close)
            close();
        else
            Destroy(window.GameObject);
    }

    /// <summary>Takes away what the player leaves behind: the windows that opened over this one, or all. They go without an answer.</summary>
    internal static void DropWindows(AbstractDialog? above = null)
    {
        for (var i = AbstractDialog.all.Count - 1; i >= 0 && AbstractDialog.all[i] != above; i--)
            Destroy(AbstractDialog.all[i].GameObject);
    }

    /// <summary>The oldest window with this tag, also in the frame in which it closes.</summary>
    public static AbstractDialog? GetActiveWindow(string windowTag)
    {
        foreach (var window in AbstractDialog.all)
            if (window.windowTag == windowTag)
                return window;
        return null;
    }

    public static bool IsActiveWindow(string windowTag) => GetActiveWindow(windowTag).Exists();

    /// <summary>The window in front that keys are meant for; none if all such are closed or hidden.</summary>
    public static AbstractDialog? Topmost =>
        AbstractDialog.all.FindLast(static window => window.needDisableControl && !window.IsLeaving && !window.GameObject.IsDoomed && window.IsActiveAndEnabled);

    /// <summary>Esc: presses the button that the topmost window has for it. False if the settings are to open, which pause a fight.</summary>
    public static bool PressBack()
    {
        if (CheatHUDWindow.IsActive)
        {
            CheatHUDWindow.Close();
            return true;
        }
        var topmost = Topmost;
        var isForPause = topmost is null or TutorialWindow { AllowsPause: true };
        if (Instance.IsEcho(isForPause))
            return true;
        if (topmost is null || isForPause)
        {
            (topmost as TutorialWindow)?.MakeWay();
            return Topmost is not null && SettingsWindow().Exists(); // the shop in which it points stays open under them
        }
        if (!topmost.escButton.Exists() && (Keys.WasPressed(Key.PadMenu) || Keys.WasPressed(Key.MouseBack)))
            return true; // nobody gives up his loot who only wants to pause
        if (Korvath.WindowKeys.Listening is { } keys)
            keys.Decline();
        else
            topmost.escButton.OrNone()?.Click();
        return true;
    }

    /// <summary>Reads a window that will be opened soon, so that nobody waits for it.</summary>
    public static async Task Prepare(string window)
    {
        if (await Resources.PrefabAsync($"UI/{window}") is { } template)
            Canvas.Prepare(template);
    }

    protected override void OnStarted()
    {
        foreach (var name in readAhead)
            if (Resources.Prefab($"UI/{name}") is { } template)
                Canvas.Prepare(template);
    }

    /// <summary>Many press twice, some again and again: all these presses mean what the first one did, or the settings would close as soon as they open, and open as soon as they close.</summary>
    private bool IsEcho(bool isForPause)
    {
        if (Time.RealNow > _lastBack + DeviceControls.DoubleClick)
            _wasForPause = isForPause;
        _lastBack = Time.RealNow;
        return isForPause != _wasForPause;
    }

    /// <summary>None if it is open already: two presses of a button may come before the window covers it.</summary>
    private static AbstractDialog? Open([CallerMemberName] string name = "") =>
        AbstractDialog.all.Exists(window => window.Name == name && !window.IsDoomed) ? null : Instance.LoadWindow($"UI/{name}");

    private static T? Open<T>([CallerMemberName] string name = "") where T : AbstractDialog => Open(name) as T;

    /// <summary>For a window that may open over another of its kind, with something else to say.</summary>
    private static T? OpenAnother<T>([CallerMemberName] string name = "") where T : AbstractDialog => Instance.LoadWindow($"UI/{name}") as T;

    /// <summary>For a window that more than one button or place opens, some of them while it is open: the player gets back to the one he has.</summary>
    private static T? OpenOnce<T>([CallerMemberName] string name = "") where T : AbstractDialog =>
        AbstractDialog.all.Find(static window => window is T { IsDoomed: false }) as T ?? Open<T>(name);

    private static UIManager Make()
    {
        if (Resources.Prefab("managers/UIManager")?.Copy().GetComponent<UIManager>() is { } made)
            return made;
        var canvas = new GameObject("UIManager", new RectTransform());
        canvas.AddComponent<Canvas>();
        canvas.AddComponent<UIManager>();
        return canvas.Copy().GetComponent<UIManager>()!;
    }
}
