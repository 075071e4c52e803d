using Engine.Input;

namespace Benchmarks.Vandals;

/// <summary>What somebody holds most of the time: each seed has its own. The variable DEVICE gives all of them one.</summary>
internal static class MainDevices
{
    private static readonly string[] Names = ["keys", "gamepad", "fingers"];

    private static string? Chosen => Environment.GetEnvironmentVariable("DEVICE");

    public static DeviceKind Of(int seed)
    {
        if (Chosen is not { Length: > 0 } name)
            return (DeviceKind)(seed % Names.Length);
        Words.CheckAll([name], Names);
        return (DeviceKind)Array.IndexOf(Names, name);
    }

    /// <summary>As the variable has it.</summary>
    public static string NameOf(int seed) => Names[(int)Of(seed)];
}
