/*
 * Waits come in through Add, from an advancing routine or with a bare continuation, and gather in
 * _next. Each Run appends them to _waiting, walks that list in order, resumes what is due and
 * keeps the rest. A resumed routine that waits again goes back through Add, until it ends or is
 * stopped.
 */
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Resumes routines and awaiting tasks in the order in which their waits began.</summary>
public sealed class RoutineRunner
{
    private List<Entry> _waiting = [];
    private List<Entry> _next = [];

    // Where the wait that is being resumed was due: the next wait counts from there.
    private double? _dueGame;
    private double? _dueReal;

    internal Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Exists() || !owner.GameObject.IsActive)
        {
            Log.Warning("A routine can't start on a hidden object.", owner);
            routine.Stop();
            return routine;
        }
        (owner.GameObject.Routines ??= []).Add(routine);
        // Runs the first stretch at once, so the routine may be over on return. It must be listed
        // before this, as Stop takes it off the list.
        routine.Advance(this);
        return routine;
    }

    internal void Add(Wait wait, Routine? routine, Action? continuation)
    {
        // Chained waits don't drift: due at 10.0 and resumed at 10.01 with a delta of 0.02, a wait
        // of 1 is next due at 11.0, not 11.01. The base never lies more than one delta back.
        var due = wait.Kind switch
        {
            WaitKind.Game => Math.Max(_dueGame ?? Time.Now, Time.Now - Time.Delta) + wait.Duration,
            WaitKind.Real => Math.Max(_dueReal ?? Time.RealNow, Time.RealNow - Time.RealDelta) + wait.Duration,
            _ => 0,
        };
        _next.Add(new Entry(wait, due, routine, continuation, Time.Frame));
    }

    /// <summary>Resumes what is due; with <paramref name="endOfFrame"/> only what waits for the frame's end.</summary>
    internal void Run(bool endOfFrame)
    {
        _waiting.AddRange(_next);
        // Waits begun during the loop land in the emptied _next and stay out of this pass.
        _next.Clear();
        (var present, _waiting) = (_waiting, _spare);
        foreach (var entry in present)
        {
            if (entry.Routine is { IsRunning: false })
                continue;
            // Groups as (Kind == EndOfFrame) != endOfFrame, so waits of the other pass are kept
            // untested.
            if (entry.Wait.Kind == WaitKind.EndOfFrame != endOfFrame || !IsDue(entry))
                _waiting.Add(entry);
            else
                Resume(entry);
        }
        present.Clear();
        _spare = present;
    }

    private List<Entry> _spare = [];

    private void Resume(Entry entry)
    {
        _dueGame = entry.Wait.Kind == WaitKind.Game ? entry.Due : null;
        _dueReal = entry.Wait.Kind == WaitKind.Real ? entry.Due : null;
        if (entry.Routine is { } routine)
            routine.Advance(this);
        else
            MainThread.Run(entry.Continuation!);
        _dueGame = _dueReal = null;
    }

    private static bool IsDue(Entry entry)
    {
        if (entry.Wait.Kind == WaitKind.EndOfFrame)
            return true;
        // Otherwise a wait of 0 could resume in the frame it began.
        if (entry.Frame == Time.Frame)
            return false;
        return entry.Wait.Kind switch
        {
            WaitKind.Game => Time.Now >= entry.Due - 1e-6,
            WaitKind.Real => Time.RealNow >= entry.Due - 1e-6,
            WaitKind.Test => Passes((Func<bool>)entry.Wait.Subject!),
            WaitKind.Other => ((IWaitable)entry.Wait.Subject!).IsDone,
            WaitKind.Task => ((Task)entry.Wait.Subject!).IsCompleted,
            _ => true,
        };
    }

    private static bool Passes(Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception error)
        {
            // A throwing test counts as not passed, so its entry stays and is asked again.
            Log.Exception(error, test.Target as EngineObject);
            return false;
        }
    }

    private readonly record struct Entry(Wait Wait, double Due, Routine? Routine, Action? Continuation, int Frame);
}
