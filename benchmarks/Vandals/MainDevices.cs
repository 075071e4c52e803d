using Piloting;

namespace Benchmarks.Vandals;

/// <summary>What somebody holds most of the time: each seed has its own. The variable DEVICE gives all of them one.</summary>
internal static class MainDevices
{
    private static string? Chosen => Environment.GetEnvironmentVariable("DEVICE");

    public static string Of(int seed)
    {
        if (Chosen is not { Length: > 0 } name)
            return HeldDevice.Names[seed % HeldDevice.Names.Count];
        Words.CheckAll([name], HeldDevice.Names);
        return name;
    }
}
