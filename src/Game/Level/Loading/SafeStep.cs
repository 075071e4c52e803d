namespace Korvath;

/// <summary>Steps on the player's road that may fail without stopping him, such as a picture or a sound.</summary>
public static class SafeStep
{
    /// <summary>Logs a failure and ends in every case.</summary>
    public static async Task Run(Func<Task?> step)
    {
        try
        {
            if (step() is { } task)
                await task;
        }
        catch (Exception error)
        {
            Log.Exception(error, step.Target as EngineObject);
        }
    }
}
