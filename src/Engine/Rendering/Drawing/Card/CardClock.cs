using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>How long the pixels of each frame take.</summary>
internal interface IPixelClock : IDisposable
{
    void Begin();

    void End();

    /// <summary>Seconds of the oldest frame that nobody has asked for yet; none while the card is still at it.</summary>
    float? Read();
}

/// <summary>How long the card works at a part of each frame. It tells some frames later, so that nobody waits for it.</summary>
internal sealed class CardClock(GL gl) : IPixelClock
{
    private readonly uint[] _frames = new uint[4];
    private int _begun;
    private int _read;
    private bool _isRunning;

    public void Begin()
    {
        _isRunning = _begun - _read < _frames.Length;
        if (!_isRunning)
            return;
        ref var frame = ref _frames[_begun % _frames.Length];
        if (frame == 0)
            frame = gl.GenQuery();
        gl.BeginQuery(QueryTarget.TimeElapsed, frame);
    }

    public void End()
    {
        if (!_isRunning)
            return;
        _isRunning = false;
        gl.EndQuery(QueryTarget.TimeElapsed);
        _begun++;
    }

    public float? Read()
    {
        if (_read == _begun)
            return null;
        var frame = _frames[_read % _frames.Length];
        gl.GetQueryObject(frame, QueryObjectParameterName.ResultAvailable, out int isKnown);
        if (isKnown == 0)
            return null;
        _read++;
        gl.GetQueryObject(frame, QueryObjectParameterName.Result, out ulong nanoseconds);
        return nanoseconds * 1e-9f;
    }

    public void Dispose()
    {
        foreach (var frame in _frames)
            if (frame != 0)
                gl.DeleteQuery(frame);
    }
}
