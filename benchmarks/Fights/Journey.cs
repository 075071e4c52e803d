namespace Benchmarks.Fights;

/// <summary>What became of one run.</summary>
internal sealed record Journey(List<Journey.Fight> Fights, float Minutes, int Coins)
{
    public int Won => Fights.Count(static fight => fight.IsWon);

    internal sealed record Fight(int Number, string Ground, bool IsWon, float Minutes, float Lost);
}
