namespace Engine.Interface;

/// <summary>Makes a sprite's pixels in the background, once for each new scale.</summary>
internal sealed class BackgroundDrawing(Func<float, Pixels?> draw)
{
    private static int _running;

    private readonly Lock _gate = new();
    private Task<Pixels?>? _drawing;
    private float _scale;

    public Task<Pixels?> Begin(float scale)
    {
        lock (_gate)
        {
            if (_drawing is null || _scale != scale)
                (_scale, _drawing) = (scale, Start(scale));
            return _drawing;
        }
    }

    /// <summary>Waits for all drawings: a scene is read by the rules of the program that runs, which ends now.</summary>
    public static void FinishAll() => SpinWait.SpinUntil(static () => Volatile.Read(ref _running) == 0);

    /// <summary>Lets go of the pixels: the next one who asks has them drawn anew.</summary>
    public void Forget()
    {
        lock (_gate)
            _drawing = null;
    }

    private Task<Pixels?> Start(float scale)
    {
        Interlocked.Increment(ref _running);
        return Task.Run(() =>
        {
            try
            {
                return draw(scale);
            }
            finally
            {
                Interlocked.Decrement(ref _running);
            }
        });
    }
}
