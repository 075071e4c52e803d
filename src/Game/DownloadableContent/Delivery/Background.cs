namespace Korvath;

/// <summary>Work that no frame should wait for. Under the stepped clock it is done at once, so that each run goes the same way.</summary>
internal static class Background
{
    public static Task<T> Run<T>(Func<T> work) => Host.Current.IsStepped ? Task.FromResult(work()) : Task.Run(work);

    public static Task Run(Action work)
    {
        if (!Host.Current.IsStepped)
            return Task.Run(work);
        work();
        return Task.CompletedTask;
    }
}
