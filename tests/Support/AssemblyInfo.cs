global using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Platform;
using Korvath;

// There is one host at a time, and the game keeps state in statics.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests;

internal static class TestRun
{
    [ModuleInitializer]
    internal static void Begin()
    {
        GameStatics.Watch(typeof(GameSettingsData).Assembly);
        GameStatics.Watch(typeof(Services.Cloud.LocalCloudDatabase).Assembly);
    }
}
