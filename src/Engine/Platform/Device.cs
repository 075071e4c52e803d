namespace Engine.Platform;

/// <summary>What the machine tells: date, language, memory. Tests set them.</summary>
public static class Device
{
    /// <summary>Replaces the machine's clock; none uses the real one.</summary>
    public static Func<DateTime>? Clock { get; set; }

    public static DateTime UtcNow => Clock?.Invoke() ?? DateTime.UtcNow;

    public static DateTime Now => Clock?.Invoke().ToLocalTime() ?? DateTime.Now;
}
