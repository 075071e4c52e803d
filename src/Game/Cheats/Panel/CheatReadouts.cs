using System.Diagnostics;

namespace Korvath;

/// <summary>Frames a second and memory, beside the panel: one watches them while fighting.</summary>
public class CheatReadouts : Component
{
    private const float Smoothing = 0.1f;
    private const float Megabyte = 1024 * 1024;

    [Optional] public Text fpsText;
    public Text memory;

    /// <summary>Seconds between two looks at the memory: each costs garbage.</summary>
    public float updateTime = 0.5f;

    private float _deltaTime;
    private int _shownRate;
    private Pace _updates;

    protected override void OnUpdate()
    {
        // Real time: the game's own stands almost still while it is paused.
        _deltaTime += (Time.RealDelta - _deltaTime) * Smoothing;
        if (!_updates.IsDue(updateTime))
            return;
        ShowRate();
        ShowMemory();
    }

    private void ShowRate()
    {
        var rate = (int)MathF.Ceiling(1 / MathF.Max(_deltaTime, 0.0001f));
        if (!fpsText.Exists() || rate == _shownRate)
            return;
        _shownRate = rate;
        fpsText.Content = $"{rate}";
    }

    private void ShowMemory()
    {
        using var process = Process.GetCurrentProcess();
        var reserved = process.WorkingSet64 / Megabyte;
        var managed = GC.GetTotalMemory(false) / Megabyte;
        var unused = MathF.Max(0, GC.GetGCMemoryInfo().TotalCommittedBytes / Megabyte - managed);
        memory.Content = $"Memory Reserv: {reserved:0} MB\nMemory Allocated: {reserved - unused:0} MB\nMemory UnusedReserve: {unused:0} MB\nMemory GC: {managed:0} MB\n";
    }
}
