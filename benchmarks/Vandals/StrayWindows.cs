using Korvath;

namespace Benchmarks.Vandals;

/// <summary>No window follows the player from one place to the next.</summary>
internal sealed class StrayWindows
{
    private const float TimeToClose = 3;

    private readonly Findings _findings;
    private readonly Dictionary<AbstractDialog, AbstractMission?> _places = [];
    private AbstractMission? _place;
    private float _arrived;

    public StrayWindows(Evening evening, Findings findings)
    {
        _findings = findings;
        evening.Passed += Watch;
    }

    private void Watch()
    {
        if (Evening.Game is not { } game || LocationLoadManager.Instance?.IsBusy != false)
        {
            _arrived = _findings.Seconds;
            return;
        }
        if (game.mission != _place)
            (_place, _arrived) = (game.mission, _findings.Seconds);
        foreach (var window in AbstractDialog.all)
            if (!_places.TryGetValue(window, out var home))
                _places.Add(window, _place);
            else if (home != _place && _findings.Seconds - _arrived > TimeToClose)
                _findings.Tell($"{window.windowTag} came along from {home?.GetType().Name} to {_place?.GetType().Name}");
        if (AbstractDialog.all.Count == 0)
            _places.Clear();
    }
}
