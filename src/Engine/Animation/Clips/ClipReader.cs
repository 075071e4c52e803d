using Engine.Content;

namespace Engine.Animation;

/// <summary>Reads a clip's poses into one track for each object and respect.</summary>
internal sealed class ClipReader(Clip clip, ContentNode node)
{
    private static readonly (string Element, PoseChannel Channel)[] Channels =
    [
        ("turn", PoseChannel.Turn), ("move", PoseChannel.Move), ("scale", PoseChannel.Scale), ("alpha", PoseChannel.Alpha), ("place", PoseChannel.Place),
    ];

    private readonly Dictionary<(string Target, PoseChannel Channel), List<ClipKey>> _keys = [];
    private readonly List<ClipCall> _calls = [];

    public void Read()
    {
        clip.Length = Positive(node, "length", 1);
        clip.IsLooping = node.Get("loop", false);
        var isMirrored = node.Text("second") is "mirrored";
        node.ReportUnused();

        var children = node.Children.ToArray();
        foreach (var child in children)
            ReadChild(child);
        StartFromRest();
        foreach (var child in children)
            if (child.Name == "pose" && child.TryGet("like", out float moment))
                Repeat(moment / clip.Length, At(child), EasingOf(child));
        if (isMirrored)
            MirrorFirstHalf();

        clip.Tracks = _keys.Select(pair => new ClipTrack(pair.Key.Target, pair.Key.Channel, Ordered(pair.Value), clip.IsLooping)).ToArray();
        clip.Calls = _calls.OrderBy(call => call.At).ToArray();
    }

    private void ReadChild(ContentNode child)
    {
        if (child.Name == "pose")
        {
            ReadPose(child);
            return;
        }
        if (child.Name != "call" || child.Text("name") is not { Length: > 0 } name)
        {
            child.Report(child.Name == "call" ? "<call> needs a name" : $"a clip has no <{child.Name}>");
            return;
        }
        // The end of a loop's pass is the start of the next one, at which a call would come once too often.
        _calls.Add(new ClipCall(clip.IsLooping ? Math.Min(At(child), 0.9999f) : At(child), name));
        child.ReportUnused();
    }

    private void ReadPose(ContentNode pose)
    {
        var at = At(pose);
        var easing = EasingOf(pose);
        ReadShown(pose, "show", at, 1);
        ReadShown(pose, "hide", at, -1);
        _ = pose.Text("like");
        pose.ReportUnused();
        foreach (var change in pose.Children)
        {
            var place = Array.FindIndex(Channels, known => known.Element == change.Name);
            if (place < 0)
            {
                change.Report($"a pose has no <{change.Name}>");
                continue;
            }
            var channel = Channels[place].Channel;
            foreach (var target in change.Attributes)
                if (ValueOf(change, target, channel) is { } value)
                    KeysOf(target, channel).Add(new ClipKey(at, value, easing));
        }
    }

    private void ReadShown(ContentNode pose, string attribute, float at, float value)
    {
        foreach (var target in (pose.Text(attribute) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            KeysOf(target, PoseChannel.Shown).Add(new ClipKey(at, new Vector4(value)));
    }

    private static Vector4? ValueOf(ContentNode change, string target, PoseChannel channel)
    {
        if (channel == PoseChannel.Alpha)
            return change.TryGet(target, out float alpha) ? new Vector4(alpha) : null;
        if (!change.TryGet(target, out Vector3 value))
            return null;
        return new Vector4(channel == PoseChannel.Scale ? value - Vector3.One : value, 0);
    }

    /// <summary>A joint that is named later for the first time moves there from the authored pose.</summary>
    private void StartFromRest()
    {
        if (clip.IsLooping)
            return;
        foreach (var ((_, channel), keys) in _keys)
            if (channel is not (PoseChannel.Place or PoseChannel.Alpha) && keys.Min(key => key.At) > 0)
                keys.Add(new ClipKey(0, Vector4.Zero));
    }

    /// <summary>Brings everything back to where it was at another moment.</summary>
    private void Repeat(float moment, float at, EasingType? easing)
    {
        foreach (var keys in _keys.Values)
        {
            var ordered = Ordered(keys);
            var earlier = Array.FindLast(ordered, key => key.At <= moment + 0.0001f);
            keys.Add(new ClipKey(at, earlier == default ? ordered[0].Value : earlier.Value, easing));
        }
    }

    private void MirrorFirstHalf()
    {
        foreach (var ((target, channel), keys) in _keys.ToArray())
            foreach (var key in keys.Where(key => key.At < 0.5f).ToArray())
                KeysOf(Mirroring.Name(target), channel).Add(Mirroring.Key(channel, key) with { At = key.At + 0.5f });
    }

    private List<ClipKey> KeysOf(string target, PoseChannel channel)
    {
        if (!_keys.TryGetValue((target, channel), out var keys))
            _keys[(target, channel)] = keys = [];
        return keys;
    }

    private float At(ContentNode child)
    {
        var at = child.Get("at", 0f);
        if (at >= 0 && at <= clip.Length)
            return at / clip.Length;
        child.Report($"at: {at} is not within the clip's {clip.Length} seconds");
        return at < 0 ? 0 : 1;
    }

    private static EasingType? EasingOf(ContentNode pose) => pose.TryGet("ease", out EasingType easing) ? easing : null;

    private static float Positive(ContentNode node, string attribute, float otherwise)
    {
        var value = node.Get(attribute, otherwise);
        if (value > 0)
            return value;
        node.Report($"{attribute}: {value} is not above 0");
        return otherwise;
    }

    private static ClipKey[] Ordered(List<ClipKey> keys) => keys.OrderBy(key => key.At).ToArray();
}
