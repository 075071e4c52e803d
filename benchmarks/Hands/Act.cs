namespace Benchmarks.Hands;

/// <summary>Something that a player does a hundred times an hour.</summary>
/// <param name="State">Has another value as soon as one sees an effect.</param>
internal sealed record Act(string Name, Grip Grip, Func<object?> State)
{
    /// <summary>It lasts for as long as the key is held.</summary>
    public bool IsHeld { get; init; }

    /// <summary>Takes him to where he can do it.</summary>
    public Action Prepare { get; init; } = static () => { };

    /// <summary>For what he may have to wait before.</summary>
    public Hindrance? Hindrance { get; init; }

    /// <summary>Why a press is lost that comes too early, where the game means it so.</summary>
    public string? Refusal { get; init; }

    /// <summary>Why it comes late while he does something else, by its name. That excuses no press that is lost.</summary>
    public Dictionary<string, string> Delays { get; init; } = [];
}

/// <param name="End">As in "too early before …".</param>
internal sealed record Hindrance(string End, Action Begin, Func<bool> IsOver);
