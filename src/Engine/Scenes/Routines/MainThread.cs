using System.Collections.Concurrent;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Brings the continuations of tasks back to the thread that runs the game.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => d(state);

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was posted until now; what it posts itself waits for the next frame.</summary>
    internal void RunPosted()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var post); left--)
            Run(post.Call, post.State);
    }

    internal static void Run(Action action) => Run(static act => ((Action)act!)(), action);

    private static void Run(SendOrPostCallback call, object? state)
    {
        try
        {
            call(state);
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
    }
}
