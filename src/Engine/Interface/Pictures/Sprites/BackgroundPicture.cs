namespace Engine.Interface;

/// <summary>A sprite whose pixels are made in the background, once for each new scale.</summary>
internal abstract class BackgroundPicture : ISpriteSource
{
    private static int _running;

    private readonly Lock _gate = new();
    private Task<Pixels?>? _drawing;
    private float _scale;

    public Vector2 Size { get; protected init; }

    public Vector4 Border { get; protected init; }

    public virtual bool GrowsFiner => false;

    /// <summary>Waits until all begun pictures are drawn: those of scenes need the host, which may end now.</summary>
    public static void FinishAll() => SpinWait.SpinUntil(static () => Volatile.Read(ref _running) == 0);

    public void Prepare(float scale) => Begin(scale);

    /// <summary>Lets go of the pixels: the next one who asks has them drawn anew.</summary>
    public virtual Pixels? Draw(float scale)
    {
        var pixels = Begin(scale).Result;
        lock (_gate)
            _drawing = null;
        return pixels;
    }

    protected abstract Pixels? DrawNow(float scale);

    /// <summary>Lets only some draw at once, where each needs much memory.</summary>
    protected virtual SemaphoreSlim? Turns => null;

    protected Task<Pixels?> Begin(float scale)
    {
        lock (_gate)
        {
            if (_drawing is null || _scale != scale)
                (_scale, _drawing) = (scale, Start(scale));
            return _drawing;
        }
    }

    private async Task<Pixels?> Start(float scale)
    {
        Interlocked.Increment(ref _running);
        try
        {
            if (Turns is not { } turns)
                return await Task.Run(() => DrawNow(scale)).ConfigureAwait(false);
            await turns.WaitAsync().ConfigureAwait(false);
            try
            {
                return await Task.Run(() => IsWanted(scale) ? DrawNow(scale) : null).ConfigureAwait(false);
            }
            finally
            {
                turns.Release();
            }
        }
        finally
        {
            Interlocked.Decrement(ref _running);
        }
    }

    /// <summary>While a window is being resized, most scales are out of date before their turn comes.</summary>
    private bool IsWanted(float scale)
    {
        lock (_gate)
            return _scale == scale;
    }
}
