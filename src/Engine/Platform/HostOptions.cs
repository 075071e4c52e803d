using Engine.Platform.Launch;

namespace Engine.Platform;

/// <summary>How a host runs. The same host serves the window, tests and benchmarks.</summary>
public sealed record HostOptions
{
    /// <summary>What the program was started with; subsystems read options of their own from it.</summary>
    public CommandLine CommandLine { get; init; } = CommandLine.Empty;

    /// <summary>Where authored files lie; later roots win over earlier ones.</summary>
    public IReadOnlyList<string> ContentRoots { get; init; } = [];

    /// <summary>Preferences, log and caches; none keeps everything in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Neither picture nor sound.</summary>
    public bool IsHeadless { get; init; }

    /// <summary>Draws into memory, without a screen.</summary>
    public bool IsOffscreen { get; init; }

    /// <summary>Every frame lasts the same game time however long it takes.</summary>
    public bool IsStepped { get; init; }

    /// <summary>Frames a second where nobody measures how long one takes.</summary>
    public int FrameRate { get; init; } = 60;

    public int? Seed { get; init; }

    /// <summary>What the window's frame reads.</summary>
    public string Title { get; init; } = "";

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>The window has the player's own size in place of these.</summary>
    public bool HasPlayersSize { get; init; }
}
