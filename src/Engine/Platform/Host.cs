using Engine.Content;
using Engine.Scenes;
using Engine.Storage;

namespace Engine.Platform;

/// <summary>Runs the game frame by frame. Window, tests and benchmarks start this same host.</summary>
public sealed class Host : IDisposable
{
    private readonly FolderLock _folder;
    private readonly List<HostSystem> _systems = [];
    private readonly MainThread _mainThread = new();
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private float _untilStep;
    private bool _isPaused;

    /// <summary>Content that was already opened can be handed on; otherwise the options' roots are read.</summary>
    public Host(HostOptions options, ContentStore? content = null)
    {
        _folder = FolderLock.Take(options.DataFolder);
        Options = options;
        Current = this;
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        Log.Open(options.DataFolder);
        Time.Reset();
        Device.Reset(options.IsStepped);
        if (options.Seed is { } seed)
            Chance.Seed(seed);
        Content = content ?? new ContentStore(options.ContentRoots);
        TaskScheduler.UnobservedTaskException += LogForgotten;
        try
        {
            foreach (var system in EngineSystems.Create(options))
                _systems.Add(system);
            GameStatics.PutBack();
            Started?.Invoke();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The running host; there is one at a time.</summary>
    public static Host Current { get; private set; } = null!;

    /// <summary>A host is ready for its first frame: whoever plays or watches the program in the same process joins here.</summary>
    public static event Action? Started;

    /// <summary>A host has ended; tests look then whether all went well.</summary>
    public static event Action? Ended;

    public HostOptions Options { get; }

    public bool IsHeadless => Options.IsHeadless;

    public bool IsStepped => Options.IsStepped;

    /// <summary>Frames a second of the stepped clock.</summary>
    public int FrameRate => Options.FrameRate;

    public bool IsQuitting { get; private set; }

    public SceneSet Scenes { get; } = new();

    public RoutineRunner Routines { get; } = new();

    public ContentStore Content { get; }

    public T System<T>() where T : HostSystem =>
        FindSystem<T>() ?? throw new InvalidOperationException($"The host has no {typeof(T).Name}.");

    public T? FindSystem<T>() where T : HostSystem
    {
        foreach (var system in _systems)
            if (system is T found)
                return found;
        return null;
    }

    /// <summary>The program ends after this frame.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>Off for frames whose picture nobody sees; all else goes on.</summary>
    public bool IsDrawing { get; set; } = true;

    /// <summary>Measures the frames while it is set.</summary>
    public FrameMeter? Meter { get; set; }

    /// <summary>One frame that lasts as long as each on the stepped clock.</summary>
    public void Frame() => Frame(1f / FrameRate);

    /// <summary>One frame that lasts the given real seconds.</summary>
    public void Frame(float seconds)
    {
        SynchronizationContext.SetSynchronizationContext(_mainThread); // a test's runner has one of its own, and would wait for ever for what the game has begun
        var meter = Meter;
        meter?.Begin();
        Time.Advance(seconds);
        Each(static system => system.ReadEvents());
        meter?.End(FramePhase.Events);
        RunFixedSteps();
        meter?.End(FramePhase.FixedSteps);
        Scenes.Hooks.RunUpdate();
        meter?.End(FramePhase.Update);
        Scenes.FinishLoads();
        _mainThread.RunPosted();
        Routines.Run(endOfFrame: false);
        meter?.End(FramePhase.Routines);
        Each(static system => system.Animate());
        Each(static system => system.Tween());
        meter?.End(FramePhase.Animation);
        Scenes.Hooks.RunLate();
        meter?.End(FramePhase.LateUpdate);
        Each(static system => system.Layout());
        meter?.End(FramePhase.Layout);
        if (IsDrawing)
            Each(static system => system.Draw());
        meter?.End(FramePhase.Drawing);
        Routines.Run(endOfFrame: true);
        Scenes.BuryDoomed();
        meter?.End(FramePhase.EndOfFrame);
        Each(static system => system.EndFrame());
        meter?.End(FramePhase.Showing);
        meter?.EndFrame(CountDrawCalls());
    }

    /// <summary>Tells every component that the program went to the background or came back.</summary>
    public void SetPaused(bool paused)
    {
        if (_isPaused == paused)
            return;
        _isPaused = paused;
        Scenes.ForAll(component => component.OnPaused(paused));
        Each(paused ? static system => system.SetPaused(true) : static system => system.SetPaused(false));
    }

    public void Dispose()
    {
        Scenes.ForAll(component => component.OnQuit());
        Scenes.DestroyAll();
        _systems.Reverse();
        Each(static system => system.Dispose());
        TaskScheduler.UnobservedTaskException -= LogForgotten;
        Log.Close();
        _folder.Dispose();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        Ended?.Invoke();
    }

    /// <summary>The failure of one subsystem ends neither the frame nor the saving of progress.</summary>
    private void Each(Action<HostSystem> turn)
    {
        foreach (var system in _systems)
        {
            using var _ = FrameMeter.Count(system.Work);
            try
            {
                turn(system);
            }
            catch (Exception error)
            {
                Log.Exception(error, null);
            }
        }
    }

    /// <summary>A task failed and nobody awaited it.</summary>
    private static void LogForgotten(object? sender, UnobservedTaskExceptionEventArgs forgotten)
    {
        forgotten.SetObserved();
        Log.Exception(forgotten.Exception.GetBaseException(), null);
    }

    private int CountDrawCalls()
    {
        var calls = 0;
        foreach (var system in _systems)
            calls += system.DrawCalls;
        return calls;
    }

    private void RunFixedSteps()
    {
        var frame = Time.Delta;
        _untilStep += frame;
        Time.Delta = Time.FixedStep;
        while (_untilStep >= Time.FixedStep - 1e-6f)
        {
            _untilStep -= Time.FixedStep;
            Scenes.Hooks.RunFixed();
            Each(static system => system.FixedStep());
        }
        _untilStep = Math.Max(0, _untilStep);
        Time.Delta = frame;
        Time.StepFraction = _untilStep / Time.FixedStep;
    }
}
