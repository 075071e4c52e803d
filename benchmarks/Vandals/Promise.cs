namespace Benchmarks.Vandals;

/// <summary>Something that holds whatever a player does.</summary>
/// <param name="Breach">What is wrong now, or nothing.</param>
/// <param name="Patience">So many seconds it may be otherwise.</param>
internal sealed record Promise(Func<string?> Breach, float Patience = 0)
{
    private float? _brokenSince;

    /// <summary>Tells what is wrong once it has been so for too long.</summary>
    public string? Ask(float now)
    {
        if (Breach() is not { } breach)
        {
            _brokenSince = null;
            return null;
        }
        _brokenSince ??= now;
        return now - _brokenSince >= Patience ? breach : null;
    }
}
