using Engine.Platform;

namespace Engine.Scenes;

/// <summary>A running iterator. It belongs to a component and ends with the hiding of that component's object.</summary>
public sealed class Routine : IWaitable
{
    private readonly IEnumerator<Wait> _steps;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public Component Owner { get; }

    public bool IsRunning { get; private set; } = true;

    public bool IsDone => !IsRunning;

    /// <summary>Harmless when over. Stopped from inside, the routine runs on to its next wait.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Owner.GameObject.Routines?.Remove(this);
    }

    /// <summary>Runs to the next wait.</summary>
    internal void Advance(RoutineRunner runner)
    {
        if (!IsRunning)
            return;
        try
        {
            if (_steps.MoveNext() && IsRunning)
                runner.Add(_steps.Current, this, null);
            else
                Stop();
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
            Stop();
        }
    }
}
