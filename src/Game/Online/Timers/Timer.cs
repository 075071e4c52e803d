namespace Korvath;

/// <summary>A countdown on game time that calls an action at the end of each of its cycles.</summary>
public class Timer
{
    public const uint INFINITE = uint.MaxValue;

    /// <summary>What is left of a countdown without end.</summary>
    private const float Endless = 4294967296;

    public float m_Interval;
    public uint m_LoopsCount = 1;
    public Action? m_Delegate;

    public bool m_bIsPaused { get; set; }

    public uint m_CurrentLoopsCount { get; private set; }

    /// <summary>In double precision: a countdown may run for days in steps of a frame.</summary>
    public double m_ElapsedTime { get; private set; }

    public bool IsInfinite => m_LoopsCount == INFINITE;

    public float Duration => IsInfinite ? Endless : m_Interval * m_LoopsCount;

    public float RemainingTime => IsInfinite && m_Interval > 0 ? Endless : (float)Math.Max((double)m_Interval * m_LoopsCount - m_ElapsedTime, 0);

    public uint RemainingLoopsCount => m_LoopsCount - m_CurrentLoopsCount;

    public float m_CurrentCycleElapsedTime => (float)Math.Min(m_ElapsedTime - (double)m_Interval * m_CurrentLoopsCount, m_Interval);

    public float CurrentCycleRemainingTime => Math.Max(m_Interval - m_CurrentCycleElapsedTime, 0);

    public bool ShouldClear => m_Delegate is null || RemainingTime == 0;

    /// <summary>Time passes. However many cycles end in it, the action is called once.</summary>
    public void Pass(double seconds)
    {
        if (m_bIsPaused || ShouldClear)
            return;
        m_ElapsedTime += seconds;
        var completed = (uint)Math.Min(m_ElapsedTime / m_Interval, m_LoopsCount);
        if (completed == m_CurrentLoopsCount)
            return;
        m_CurrentLoopsCount = completed;
        m_Delegate!();
    }
}
