namespace Korvath;

/// <summary>One kind of advertisement. It shows one at a time and tells whoever asked for it how it ended.</summary>
public abstract class AbstractAdItem : Component
{
    private Answers? _asked;

    protected enum ShowResult
    {
        Finished = 0,
        Failed = 2,
        Closed = 3,
        Clicked = 4,
    }

    /// <summary>Listens to the service, once.</summary>
    public virtual void Init() { }

    /// <summary>Asked in every frame.</summary>
    public virtual bool IsReady() => false;

    /// <summary>Somebody may want one soon.</summary>
    public virtual void LoadAd() { }

    /// <summary>Ends with one of the first three answers; a press may come before. While none is ready nothing happens.</summary>
    public void Show(Action success, Action? failed = null, Action? closed = null, Action? clicked = null)
    {
        if (_asked is not null || !IsReady())
            return;
        _asked = new Answers(success, failed, closed, clicked);
        MediaManager.Instance?.MuteAll();
        ShowNow();
    }

    protected virtual void ShowNow() { }

    protected void HandleShowResult(ShowResult result)
    {
        if (_asked is not { } answers)
            return;
        if (result == ShowResult.Clicked)
        {
            answers.Clicked?.Invoke();
            return;
        }
        _asked = null;
        MediaManager.Instance?.UnmuteAll();
        var answer = result switch
        {
            ShowResult.Finished => answers.Success,
            ShowResult.Failed => answers.Failed,
            _ => answers.Closed,
        };
        answer?.Invoke();
    }

    private sealed record Answers(Action Success, Action? Failed, Action? Closed, Action? Clicked);
}
