using Engine.Scenes;

namespace Engine.Animation;

/// <summary>How one object changes in one respect while a clip plays.</summary>
internal sealed class ClipTrack
{
    private readonly ClipKey[] _keys;
    private readonly Vector4[] _slopes;
    private readonly bool _isRotation;

    /// <param name="keys">In the order of their times, at least one.</param>
    /// <param name="isRotation">The values are rotations, not degrees.</param>
    public ClipTrack(string target, PoseChannel channel, ClipKey[] keys, bool isLooping, bool isRotation = false)
    {
        Target = target;
        Channel = channel;
        _keys = keys;
        IsLooping = isLooping;
        _isRotation = isRotation;
        _slopes = new Vector4[keys.Length];
        for (var i = 0; i < keys.Length; i++)
            _slopes[i] = Slope(i);
    }

    public string Target { get; }

    public PoseChannel Channel { get; }

    public bool IsLooping { get; }

    public IReadOnlyList<ClipKey> Keys => _keys;

    /// <summary>The value at a share of the clip's length; a rotation for <see cref="PoseChannel.Turn"/>.</summary>
    public Vector4 At(float share)
    {
        var value = Channel == PoseChannel.Shown ? _keys[Before(share)].Value : Between(share);
        if (Channel != PoseChannel.Turn)
            return value;
        if (_isRotation)
            return Vector4.Normalize(value);
        var rotation = Turn.FromAngles(value.X, value.Y, value.Z);
        return new Vector4(rotation.X, rotation.Y, rotation.Z, rotation.W);
    }

    private Vector4 Between(float share)
    {
        if (_keys.Length == 1)
            return _keys[0].Value;
        var from = Before(share);
        if (!IsLooping && (share <= _keys[0].At || from == _keys.Length - 1))
            return _keys[share <= _keys[0].At ? 0 : from].Value;

        var to = from + 1 < _keys.Length ? from + 1 : 0;
        var span = Distance(from, to);
        if (span <= 0)
            return _keys[to].Value;
        var since = share - _keys[from].At;
        var t = (since < 0 ? since + 1 : since) / span;
        return _keys[to].Easing is { } easing
            ? Vector4.Lerp(_keys[from].Value, _keys[to].Value, Easing.Apply(easing, t))
            : Curve(from, to, t, span);
    }

    /// <summary>The last key that is not later; a loop goes on from its last key to its first.</summary>
    private int Before(float share)
    {
        for (var i = _keys.Length - 1; i >= 0; i--)
            if (_keys[i].At <= share)
                return i;
        return IsLooping ? _keys.Length - 1 : 0;
    }

    /// <summary>A smooth curve through both keys that never swings beyond them.</summary>
    private Vector4 Curve(int from, int to, float t, float span)
    {
        var t2 = t * t;
        var t3 = t2 * t;
        return _keys[from].Value * (2 * t3 - 3 * t2 + 1) + _keys[to].Value * (3 * t2 - 2 * t3)
            + _slopes[from] * (span * (t3 - 2 * t2 + t)) + _slopes[to] * (span * (t3 - t2));
    }

    private Vector4 Slope(int key)
    {
        var last = _keys.Length - 1;
        if (last == 0 || !IsLooping && key is 0 || !IsLooping && key == last)
            return Vector4.Zero;

        // Where a loop's first and last key are the same moment, each has the other's neighbour.
        var closes = Distance(last, 0) <= 0;
        var before = key > 0 ? Rise(key - 1, key) : closes ? Rise(last - 1, last) : Rise(last, 0);
        var after = key < last ? Rise(key, key + 1) : closes ? Rise(0, 1) : Rise(last, 0);
        return new Vector4(Even(before.X, after.X), Even(before.Y, after.Y), Even(before.Z, after.Z), Even(before.W, after.W));
    }

    private Vector4 Rise(int from, int to) =>
        Distance(from, to) is > 0 and var span ? (_keys[to].Value - _keys[from].Value) / span : Vector4.Zero;

    private float Distance(int from, int to) => to > from ? _keys[to].At - _keys[from].At : _keys[to].At + 1 - _keys[from].At;

    private static float Even(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

/// <summary>A value at a share of the clip's length. Without an easing a smooth curve leads to it.</summary>
internal readonly record struct ClipKey(float At, Vector4 Value, EasingType? Easing = null);
