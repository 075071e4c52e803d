using System.Runtime.CompilerServices;
using Engine.Content;

namespace Engine.Animation;

/// <summary>A movement of named objects over time, with calls to the code at set moments.</summary>
[Element("clip")]
public sealed class Clip : DataAsset
{
    private Clip? _original; // whose mirror image this clip still has to become

    /// <summary>Seconds of one pass.</summary>
    public float Length { get; internal set; } = 1;

    public bool IsLooping { get; internal set; }

    internal ClipTrack[] Tracks { get; set; } = [];

    /// <summary>The tracks for each figure, where hands or feet stand at points of it.</summary>
    internal ConditionalWeakTable<object, ClipTrack[]> Solved { get; } = [];

    /// <summary>In the order of their times.</summary>
    internal ClipCall[] Calls { get; set; } = [];

    /// <summary>Whether it calls this operation anywhere.</summary>
    public bool HasCall(string name) => Array.Exists(Calls, call => call.Name == name);

    protected internal override void Read(ContentNode node)
    {
        if (node.TryGet("mirrors", out _original))
            node.ReportUnused();
        else
            new ClipReader(this, node).Read();
    }

    public override void OnLoaded()
    {
        if (_original is not { } original)
            return;
        _original = null;
        original.OnLoaded();
        Length = original.Length;
        IsLooping = original.IsLooping;
        Tracks = Array.ConvertAll(original.Tracks, Mirroring.Track);
        Calls = original.Calls;
    }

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
