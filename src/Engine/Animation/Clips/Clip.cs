using Engine.Content;

namespace Engine.Animation;

/// <summary>A movement of named objects over time, with calls to the code at set moments.</summary>
public sealed class Clip : DataAsset
{
    /// <summary>Seconds of one pass.</summary>
    public float Length { get; internal set; } = 1;

    public bool IsLooping { get; internal set; }

    internal ClipTrack[] Tracks { get; set; } = [];

    /// <summary>Hands and feet that stand at points of the figure.</summary>
    internal ClipPlace[] Places { get; set; } = [];

    /// <summary>In the order of their times.</summary>
    internal ClipCall[] Calls { get; set; } = [];

    /// <summary>Adds the calls from one moment up to, but without, another; both count passes. So each comes once for each pass.</summary>
    internal void CallsBetween(double from, double to, List<string> into)
    {
        if (Calls.Length == 0)
            return;
        var lastPass = IsLooping ? Math.Floor(to) : 0;
        for (var pass = IsLooping ? Math.Floor(from) : 0; pass <= lastPass; pass++)
            foreach (var call in Calls)
                if (pass + call.At >= from && pass + call.At < to)
                    into.Add(call.Name);
    }
}

/// <summary>An operation without arguments that is called by name when the clip passes a moment.</summary>
/// <param name="At">Share of the clip's length, 0 to 1.</param>
internal readonly record struct ClipCall(float At, string Name);

/// <summary>The way of a hand or foot through the figure's own space.</summary>
internal sealed record ClipPlace(string Target, ClipTrack Way);
