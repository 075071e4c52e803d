using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most 1.5 ms, 40 calls and 0 bytes a frame for the HUD of a fight with a window over it; all that the HUD does by itself 0.1 ms; a weapon as a model 2 ms.</summary>
public class HudBenchmarks
{
    private Host _host = null!;

    /// <summary>Subtract the frame of an empty stage.</summary>
    [Params("stage", "weapon", "hud", "hud and window")]
    public string Shown { get; set; } = "";

    [Params(true, false)]
    public bool Drawn { get; set; }

    [GlobalSetup]
    public void Start()
    {
        _host = Stage.Open(Drawn);
        if (Shown == "weapon")
            Engine.Content.Resources.Prefab("showcase")!.Copy();
        if (Shown.StartsWith("hud", StringComparison.Ordinal))
            Stage.ShowHud();
        if (Shown == "hud and window")
            UIManager.PopupWindow("ATTENTION", "Leave the fight and go home?", static () => { }, static () => { });
        for (var i = 0; i < 200; i++)
            _host.Frame();
        Stage.Tell(_host, $"{Shown}, {(Drawn ? "drawn" : "not drawn")}");
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a frame that changes nothing")]
    public void Frame() => _host.Frame();
}

/// <summary>At most 20 ms for a window whose file was read before, and the memory of the second time for the hundredth.</summary>
public class WindowBenchmarks
{
    private Host _host = null!;

    [GlobalSetup]
    public void Start()
    {
        _host = Stage.Open(isDrawn: true);
        Open();
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 100; i++)
            Open();
        Console.WriteLine($"// a hundred windows later {(GC.GetTotalMemory(forceFullCollection: true) - before) / 1024} KB more");
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "the settings opened, drawn and closed")]
    public void Open()
    {
        UIManager.SettingsWindow();
        _host.Frame();
        UIManager.CloseWindow("SettingsWindow");
        _host.Frame();
    }
}

/// <summary>At most 0.3 s for the map with 13 levels.</summary>
public class LevelMapBenchmarks
{
    private Host _host = null!;

    [GlobalSetup]
    public void Start()
    {
        _host = Stage.Open(isDrawn: true);
        var group = new LocationGroupData();
        for (var i = 0; i <= 13; i++)
            group.locationsList.Add(new LocationDataContainer
            {
                serialNumber = i,
                localizationKey = "LOCATION_FARM",
                levelImageSpriteName = "levels/farm",
                storyModeLocationData = _host.Content.Asset<StoryModeLocationData>("Farm_Story"),
            });
        var game = new GameObject("game").Copy();
        game.AddComponent<GameplayManager>();
        game.AddComponent<LocationManager>().locationGroupList = [group];
        UIManager.LevelMapWindow("", forceTimeShiftingMode: false);
        for (var i = 0; i < 200; i++)
            _host.Frame();
        Stage.Tell(_host, "the map at rest");
        UIManager.CloseWindow("LevelMapWindow");
        _host.Frame();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "the map opened, drawn and closed")]
    public void Open()
    {
        UIManager.LevelMapWindow("", forceTimeShiftingMode: false);
        _host.Frame();
        _host.Frame();
        UIManager.CloseWindow("LevelMapWindow");
        _host.Frame();
    }
}

/// <summary>At most: a dragged carousel of 60 cards 0.2 ms a frame without garbage, a message 0.5 ms, a new letter 0.2 ms.</summary>
public class InterfaceBenchmarks
{
    private Host _host = null!;
    private Pointer _finger = null!;
    private Text _text = null!;
    private int _frame;
    private int _letter;

    [GlobalSetup(Target = nameof(Idle))]
    public void Start() => _host = Stage.Open(isDrawn: false);

    [GlobalSetup(Target = nameof(Letter))]
    public void StartText()
    {
        _host = Stage.Open(isDrawn: true);
        _text = Engine.Content.Resources.Prefab("letters")!.Copy().GetComponentBelow<Text>()!;
    }

    [GlobalSetup(Target = nameof(Drag))]
    public void StartCarousel()
    {
        Start();
        var carousel = Engine.Content.Resources.Prefab("carousel")!.Copy().GetComponentBelow<ScrollRectSnap>()!;
        carousel.AddElementListToScroll([.. carousel.contentPanel.Children.Cast<RectTransform>()], overWrite: true);
        _host.Frame();
        _finger = Pointer.Create();
        _finger.Press(new Vector2(640, 360));
    }

    [GlobalSetup(Target = nameof(PickUp))]
    public void StartMessages()
    {
        Start();
        Stage.ShowHud();
        MessageViewManager.Instance!.notificationsMaxCount = int.MaxValue;
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Baseline = true, Description = "a frame of the stage")]
    public void Idle() => _host.Frame();

    [Benchmark(Description = "a carousel of 60 cards, dragged")]
    public void Drag()
    {
        _finger.Move(new Vector2(640 + MathF.Sin(_frame++ * 0.05f) * 400, 360));
        _host.Frame();
    }

    [Benchmark(Description = "a message that appears, and goes")]
    public void PickUp()
    {
        MessageViewManager.Instance!.ShowNotification(GameMessageType.CollectMoney, GameMessageGroup.Common, 20);
        _host.Frame();
        MessageViewManager.Instance!.RemoveNotification(GameMessageType.CollectMoney);
        _host.Frame();
    }

    [Benchmark(Description = "a letter that was never shown")]
    public void Letter()
    {
        _text.Content = ((char)(0x4E00 + _letter++ % 0x5000)).ToString();
        _host.Frame();
    }
}

/// <summary>A camera before an empty sky, with the game's managers and a canvas for windows.</summary>
internal static class Stage
{
    public static Host Open(bool isDrawn)
    {
        _ = typeof(UIManager).Assembly; // loads the assembly, or content would not find its classes
        var host = new Host(new HostOptions
        {
            IsHeadless = !isDrawn,
            IsOffscreen = isDrawn,
            IsStepped = true,
            ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")],
        });
        var load = host.Scenes.Load("WindowStage");
        while (!load.IsDone)
            host.Frame();
        new GameObject("store").Copy().AddComponent<PlayerLocalDataController>();
        return host;
    }

    public static void ShowHud()
    {
        Engine.Content.Resources.Prefab("ui/hud")!.Copy();
        var hud = GameGUIManager.Instance!;
        hud.ShowGUI();
        hud.ShowHUD();
    }

    public static void Tell(Host host, string what)
    {
        var meter = host.Meter = new FrameMeter();
        for (var i = 0; i < 300; i++)
            host.Frame();
        host.Meter = null;
        Console.WriteLine($"// {what}: {meter.OfFrames.Median:0.000} ms, layout {meter.Of(FramePhase.Layout).Median:0.000}, drawing {meter.Of(FramePhase.Drawing).Median:0.000}, "
            + $"showing {meter.Of(FramePhase.Showing).Median:0.000}; {meter.OfDrawCalls.Median} calls, {meter.OfBytes.Median} bytes");
    }
}
