namespace Engine.Interface;

/// <summary>Makes a sprite's pixels in the background, once for each new scale.</summary>
internal sealed class BackgroundDrawing(Func<float, Pixels?> draw)
{
    private readonly Lock _gate = new();
    private Task<Pixels?>? _drawing;
    private float _scale;

    public Task<Pixels?> Begin(float scale)
    {
        lock (_gate)
        {
            if (_drawing is null || _scale != scale)
                (_scale, _drawing) = (scale, Task.Run(() => draw(scale)));
            return _drawing;
        }
    }

    /// <summary>Lets go of the pixels: the next one who asks has them drawn anew.</summary>
    public void Forget()
    {
        lock (_gate)
            _drawing = null;
    }
}
