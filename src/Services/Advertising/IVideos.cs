namespace Services.Advertising;

/// <summary>Shows short films that somebody pays for. One that was watched is completed and then closed, any other only closed or failed.</summary>
public interface IVideos
{
    event Action? Completed;
    event Action? Closed;
    event Action? Clicked;

    /// <summary>Tells why nothing was shown.</summary>
    event Action<string>? Failed;

    /// <summary>A film can begin now. Asked by every button in every frame.</summary>
    bool IsReady { get; }

    /// <summary>Call it once. Answers what went wrong, or nothing.</summary>
    Task<string?> Start();

    /// <summary>Gets a film ready, since one may be wanted soon.</summary>
    void Prepare();

    /// <summary>Does nothing while none is ready.</summary>
    void Show();
}
