namespace Engine.Animation;

/// <summary>The other side of the body: ".r" and ".l" change places, and x runs the other way.</summary>
internal static class Mirroring
{
    public static string Name(string name) =>
        name.EndsWith(".r", StringComparison.Ordinal) ? $"{name[..^2]}.l" : name.EndsWith(".l", StringComparison.Ordinal) ? $"{name[..^2]}.r" : name;

    public static ClipKey Key(PoseChannel channel, ClipKey key) => key with { Value = Value(channel, key.Value) };

    public static ClipTrack Track(ClipTrack track) =>
        new(Name(track.Target), track.Channel, track.Keys.Select(key => Key(track.Channel, key)).ToArray(), track.IsLooping);

    private static Vector4 Value(PoseChannel channel, Vector4 value) => channel switch
    {
        PoseChannel.Turn => value with { Y = -value.Y, Z = -value.Z },
        PoseChannel.Move or PoseChannel.Place => value with { X = -value.X },
        _ => value,
    };
}
