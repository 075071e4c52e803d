using Engine.Content;

namespace Engine.Animation;

/// <summary>A movement of named joints over time, with calls to the code at set moments.</summary>
public sealed class Clip : DataAsset
{
    /// <summary>Seconds of one pass.</summary>
    public float Length { get; internal set; } = 1;

    public bool IsLooping { get; internal set; }

    /// <summary>Sorted by time.</summary>
    internal ClipCall[] Calls { get; set; } = [];
}

/// <summary>An operation without arguments that is called by name when the clip passes a moment.</summary>
/// <param name="At">Share of the clip's length, 0 to 1.</param>
internal readonly record struct ClipCall(float At, string Name);
