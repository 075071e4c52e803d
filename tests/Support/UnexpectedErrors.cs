using System.Runtime.CompilerServices;
using Engine.Platform;

namespace Tests;

/// <summary>Fails a test whose host logged an error that the test didn't look for in <see cref="Log.Entries"/>.</summary>
internal static class UnexpectedErrors
{
    /// <summary>For tests of the whole program, which tells of its errors by its exit code.</summary>
    public static bool AreAllowed { get; set; }

    [ModuleInitializer]
    internal static void Watch() => Host.Ended += () => Assert.Empty(AreAllowed ? [] : Log.UnreadErrors);
}
