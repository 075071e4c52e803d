namespace Benchmarks.Fights;

/// <summary>What became of one run.</summary>
internal sealed record Journey(List<Journey.Fight> Fights, float Minutes, int Coins)
{
    public int Won => Fights.Count(static fight => fight.IsWon);

    /// <param name="Dry">Seconds at a stretch without a cartridge for any gun.</param>
    internal sealed record Fight(int Number, string Ground, bool IsWon, float Minutes, float Lost, float Dry);
}
