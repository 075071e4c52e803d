namespace Engine.Navigation;

/// <summary>All enabled agents: they walk, give way to each other and never overlap for long.</summary>
internal sealed class Crowd
{
    private const float LongestStep = 1f / 30;

    /// <summary>So many agents look for a new way in one frame; the others walk on until it is their turn.</summary>
    private const int PathsAFrame = 4;

    private readonly List<Walker> _all = [];
    private readonly List<Walker> _walking = [];
    private readonly Courtesy _courtesy = new();

    public IReadOnlyList<Walker> All => _all;

    public void Add(Walker walker) => _all.Add(walker);

    public void Remove(Walker walker) => _all.Remove(walker);

    public void Walk(float seconds)
    {
        if (seconds <= 0 || _all.Count == 0)
            return;
        _walking.Clear();
        foreach (var walker in _all)
        {
            walker.Follow();
            if (walker.IsWalking)
                _walking.Add(walker);
        }
        RenewPaths();
        var steps = (int)MathF.Ceiling(seconds / LongestStep);
        for (var i = 0; i < steps; i++)
            Step(seconds / steps);
        foreach (var walker in _walking)
            walker.Finish(seconds);
    }

    private void RenewPaths()
    {
        var left = PathsAFrame;
        foreach (var walker in _walking)
            if (walker.NeedsPath && left-- > 0)
                walker.GoTo(walker.Destination!.Value);
    }

    private void Step(float seconds)
    {
        foreach (var walker in _walking)
            if (walker.IsWalking)
                walker.Plan(seconds);
        _courtesy.GiveWay(_walking, seconds);
        foreach (var walker in _walking)
            walker.Slide(walker.Stride * seconds);
        _courtesy.Separate(_walking);
    }
}
