namespace Benchmarks.Hands;

/// <param name="Circumstance">Under which he did it.</param>
/// <param name="Milliseconds">From his press to its effect; none if there was none.</param>
/// <param name="Meant">Why that may be late.</param>
internal sealed record Reaction(string Act, string Circumstance, int? Milliseconds, string? Meant = null)
{
    public const string Alone = "alone";
    public const string HeldOn = "held for half a second";
    public const string Beside = "beside ";

    private const int Prompt = 50;

    public bool IsPrompt => Milliseconds <= Prompt;
}
