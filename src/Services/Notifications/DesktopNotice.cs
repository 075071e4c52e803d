using System.ComponentModel;
using System.Diagnostics;
using Engine.Platform;

namespace Services.Notifications;

/// <summary>A notice of the desktop, where there is one that shows such notices.</summary>
internal static class DesktopNotice
{
    public static bool Show(string title, string body)
    {
        if (!OperatingSystem.IsLinux() || Host.Current.Options is { IsHeadless: true } or { IsOffscreen: true } || Find("notify-send") is not { } program)
            return false;
        try
        {
            using var shown = Process.Start(new ProcessStartInfo(program, ["--", title, body]));
            return shown is not null;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>By its name alone, .NET would first start one that somebody has put into the folder from which the game was started.</summary>
    private static string? Find(string program) => Environment.GetEnvironmentVariable("PATH")?.Split(':')
        .Where(Path.IsPathRooted).Select(folder => Path.Combine(folder, program)).FirstOrDefault(File.Exists);
}
