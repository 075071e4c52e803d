using System.Buffers;

namespace Engine.Audio.Synthesis;

/// <summary>Where layers and notes are laid over each other. What reaches over the end of a loop begins it again.</summary>
internal sealed class Board : IDisposable
{
    private readonly float[] _left;
    private readonly float[] _right;
    private readonly float[] _echo;
    private readonly int _count;
    private readonly bool _isWide;
    private readonly bool _isLoop;
    private bool _hasEcho;

    public Board(float seconds, bool isWide, bool isLoop)
    {
        (_count, _isWide, _isLoop) = (Samples.In(seconds), isWide, isLoop);
        _left = Rent();
        _right = Rent();
        _echo = Rent();

        float[] Rent()
        {
            var rented = ArrayPool<float>.Shared.Rent(_count);
            rented.AsSpan(0, _count).Clear();
            return rented;
        }
    }

    public void Dispose()
    {
        ArrayPool<float>.Shared.Return(_left);
        ArrayPool<float>.Shared.Return(_right);
        ArrayPool<float>.Shared.Return(_echo);
    }

    /// <param name="at">Seconds from the start; in a loop they may lie before it.</param>
    /// <param name="side">-1 left to 1 right.</param>
    public void Add(ReadOnlySpan<float> samples, float at, float side, float echo, float volume = 1)
    {
        var (right, left) = MathF.SinCos((side + 1) * MathF.PI / 4);
        var start = Samples.In(at) + (at < 0 ? _count : 0);
        Lay(samples, start, _left, volume * (_isWide ? left * MathF.Sqrt(2) : 1));
        if (_isWide)
            Lay(samples, start, _right, volume * right * MathF.Sqrt(2));
        if (echo <= 0)
            return;
        Lay(samples, start, _echo, volume * echo);
        _hasEcho = true;
    }

    public void AddRoom(float seconds)
    {
        if (!_hasEcho)
            return;
        var room = new Room(seconds);
        var echo = _echo.AsSpan(0, _count);
        if (_isLoop)
        {
            // The room must already sound at the start of a loop as it does at its end.
            using var before = new Board((float)_count / Samples.Rate, isWide: true, isLoop: false);
            room.Answer(echo, before._left, before._right);
        }
        room.Answer(echo, _left, _right);
    }

    /// <summary>Lets everything die away towards the end, also what is held.</summary>
    public void RingOut()
    {
        for (var i = 0; i < _count; i++)
        {
            var left = 1 - (float)i / _count;
            _left[i] *= left * left;
            _right[i] *= left * left;
        }
    }

    /// <summary>Weighs the bass of a piece of music against its tune.</summary>
    public void Master() => Mastering.Apply(_left.AsSpan(0, _count), _right.AsSpan(0, _count), _isLoop);

    /// <param name="loudness">In decibels; none leaves it as the layers add up.</param>
    /// <param name="drive">Presses the whole together, 0 to 1: it gets louder without a higher peak.</param>
    public RenderedSound Finish(float? loudness, float drive)
    {
        var left = _left.AsSpan(0, _count);
        var right = _isWide ? _right.AsSpan(0, _count) : [];
        if (drive > 0)
            Press(left, right, drive);
        return RenderedSound.From(left, right, loudness);
    }

    private static void Press(Span<float> left, Span<float> right, float drive)
    {
        var peak = 1e-6f;
        foreach (var sample in left)
            peak = Math.Max(peak, MathF.Abs(sample));
        foreach (var sample in right)
            peak = Math.Max(peak, MathF.Abs(sample));
        var gain = (1 + drive * 9) / peak;
        foreach (ref var sample in left)
            sample = Drive.Press(sample * gain);
        foreach (ref var sample in right)
            sample = Drive.Press(sample * gain);
    }

    private void Lay(ReadOnlySpan<float> samples, int start, float[] onto, float level)
    {
        for (var i = 0; i < samples.Length;)
        {
            var at = start + i;
            if (at >= _count && !_isLoop)
                return;
            at %= _count;
            var run = Math.Min(samples.Length - i, _count - at);
            for (var j = 0; j < run; j++)
                onto[at + j] += samples[i + j] * level;
            i += run;
        }
    }
}
