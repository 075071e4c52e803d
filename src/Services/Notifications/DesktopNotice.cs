using System.ComponentModel;
using System.Diagnostics;
using Engine.Platform;

namespace Services.Notifications;

/// <summary>A notice of the desktop, where there is one that shows such notices.</summary>
internal static class DesktopNotice
{
    public static bool Show(string title, string body)
    {
        if (!OperatingSystem.IsLinux() || Host.Current.Options is { IsHeadless: true } or { IsOffscreen: true })
            return false;
        try
        {
            using var shown = Process.Start(new ProcessStartInfo("notify-send", ["--", title, body]));
            return shown is not null;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
