namespace Benchmarks.Hands;

/// <summary>What comes of an act under one circumstance by each hand; none where a hand can't do it.</summary>
internal sealed record ReactionRow(string Circumstance, IReadOnlyList<Reaction?> Reactions)
{
    public bool IsPrompt => Reactions.All(static reaction => reaction is null or { IsPrompt: true });

    public bool IsBeside => Circumstance.StartsWith(Reaction.Beside, StringComparison.Ordinal);

    private string? Reason => Reactions.Select(static reaction => reaction?.Meant).FirstOrDefault(static meant => meant is not null);

    /// <summary>A reason that one hand has excuses no other.</summary>
    public bool NeedsReason => Reactions.Any(static reaction => reaction is { IsPrompt: false, Meant: null });

    /// <summary>Of each hand the slowest of several.</summary>
    public static ReactionRow SlowestOf(IReadOnlyList<ReactionRow> rows) =>
        new(rows[0].Circumstance, [.. Enumerable.Range(0, rows[0].Reactions.Count).Select(hand => rows.Select(row => row.Reactions[hand]).MaxBy(static reaction => reaction?.Milliseconds ?? 0))]);

    public string Write(string name, string remark = "") =>
        $"{name,-46}{string.Concat(Reactions.Select(static reaction => $"{Write(reaction),8}"))}  {remark}{(IsPrompt ? "" : $"{(remark.Length > 0 ? ", " : "")}{(NeedsReason ? "WHY?" : Reason)}")}".TrimEnd();

    private static string Write(Reaction? reaction) => reaction is null ? "" : reaction.Milliseconds is { } time ? $"{time}" : "lost";
}
