namespace Engine.Input;

public enum FingerPhase
{
    /// <summary>Touched the screen in this frame.</summary>
    Began,
    Held,
    /// <summary>Left the screen in this frame.</summary>
    Ended,
    /// <summary>Lost in this frame without having been lifted: focus or device gone.</summary>
    Cancelled,
}

/// <summary>One finger on the screen, from its touch to the frame in which it leaves.</summary>
public sealed class Finger
{
    internal readonly InputSource Source;
    internal readonly long Name;

    internal Finger(InputSource source, long name, int id, Vector2 position)
    {
        Source = source;
        Name = name;
        Id = id;
        Position = position;
    }

    /// <summary>From 1 up; used again once the finger has left.</summary>
    public int Id { get; }

    /// <summary>In pixels of the window, counted from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way of this frame in pixels.</summary>
    public Vector2 Movement { get; internal set; }

    public FingerPhase Phase { get; internal set; }

    public bool IsOver => Phase is FingerPhase.Ended or FingerPhase.Cancelled;
}

/// <summary>The fingers on the screen, in the order of their touching it.</summary>
public static class Fingers
{
    private static readonly List<Finger> Present = [];

    public static IReadOnlyList<Finger> All => Present;

    /// <summary>True in the frame in which one of them touched the screen.</summary>
    public static bool HaveTouched => Present is [.., { Phase: FingerPhase.Began }];

    internal static void Reset() => Present.Clear();

    internal static void BeginFrame()
    {
        for (var i = Present.Count - 1; i >= 0; i--)
        {
            if (Present[i].IsOver)
                Present.RemoveAt(i);
            else
                (Present[i].Phase, Present[i].Movement) = (FingerPhase.Held, default);
        }
    }

    internal static void Touch(InputSource source, long name, Vector2 at)
    {
        var id = 1;
        while (Present.Exists(finger => finger.Id == id))
            id++;
        Present.Add(new Finger(source, name, id, at));
    }

    /// <summary>False in the frame of the touch: the place where it began must be seen first.</summary>
    internal static bool Move(InputSource source, long name, Vector2 to, FingerPhase phase)
    {
        var finger = Present.Find(finger => !finger.IsOver && finger.Source == source && finger.Name == name);
        if (finger is null)
            return true;
        if (finger.Phase == FingerPhase.Began)
            return false;
        finger.Movement += to - finger.Position;
        finger.Position = to;
        finger.Phase = phase;
        return true;
    }
}
