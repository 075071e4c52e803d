using System.Runtime.CompilerServices;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Something that ends on some later frame.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>What a routine yields and a task awaits. Every wait lasts at least until the next frame.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly float Duration;
    internal readonly object? Subject;

    private Wait(WaitKind kind, float duration = 0, object? subject = null)
    {
        Kind = kind;
        Duration = duration;
        Subject = subject;
    }

    public static Wait Frame => default;

    /// <summary>After layout and drawing of this frame.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Seconds of game time, counted from where the last wait was due.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Game, seconds);

    public static Wait RealSeconds(float seconds) => new(WaitKind.Real, seconds);

    public static Wait Until(Func<bool> test) => new(WaitKind.Test, 0, test);

    public static Wait For(IWaitable other) => new(WaitKind.Other, 0, other);

    public static Wait For(Task task) => new(WaitKind.Task, 0, task);

    public static implicit operator Wait(Routine routine) => For(routine);

    public static implicit operator Wait(SceneLoad load) => For(load);

    public WaitAwaiter GetAwaiter() => new(this);
}

internal enum WaitKind
{
    Frame,
    EndOfFrame,
    Game,
    Real,
    Test,
    Other,
    Task,
}

public readonly struct WaitAwaiter(Wait wait) : INotifyCompletion
{
    public bool IsCompleted => false;

    public void GetResult() { }

    public void OnCompleted(Action continuation) => Host.Current.Routines.Add(wait, null, continuation);
}
