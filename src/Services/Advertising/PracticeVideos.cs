using Engine.Scenes;

namespace Services.Advertising;

/// <summary>Shows films that the game brings itself, in turn.</summary>
/// <param name="turn">Which of them is the first.</param>
public sealed class PracticeVideos(VideoMood mood, int turn = 0) : IVideos
{
    private const float LoadingTime = 3;

    public event Action? Completed;
    public event Action? Closed;
    public event Action? Clicked;
    public event Action<string>? Failed;

    /// <summary>Shows the film of a turn, tells of presses on it, and answers how it ended.</summary>
    public Func<int, Action, Task<VideoEnd>> Screen { get; set; } = static (_, _) => Task.FromResult(VideoEnd.Failed);

    /// <summary>Reads the film of a turn.</summary>
    public Action<int> Reader { get; set; } = static _ => { };

    public bool IsReady { get; private set; }

    public Task<string?> Start()
    {
        IsReady = mood != VideoMood.None;
        return Task.FromResult<string?>(null);
    }

    public void Prepare() => Reader(turn);

    public async void Show()
    {
        if (!IsReady)
            return;
        IsReady = false;
        try
        {
            var film = turn++;
            Tell(mood == VideoMood.Fails ? VideoEnd.Failed : await Screen(film, () => Clicked?.Invoke()));
        }
        finally
        {
            await Wait.RealSeconds(LoadingTime);
            IsReady = true;
        }
    }

    private void Tell(VideoEnd end)
    {
        if (end == VideoEnd.Failed)
        {
            Failed?.Invoke("The film can't be shown.");
            return;
        }
        if (end == VideoEnd.Watched)
            Completed?.Invoke();
        Closed?.Invoke();
    }
}

public enum VideoEnd
{
    Watched,

    /// <summary>Before it was over.</summary>
    Closed,

    Failed,
}

/// <summary>How the practice films behave, for whoever tries what follows.</summary>
public enum VideoMood
{
    Plays,

    /// <summary>There never is one.</summary>
    None,

    /// <summary>Each seems ready and can't be shown.</summary>
    Fails,
}
