namespace Korvath;

/// <summary>Takes so many percent of the player's health and gives two good weapons at the next location.</summary>
public class EquivalentExchangeBonus : RunPerk
{
    public override string NameKey => "EQUIVALENT_EXCHANGE";

    public override bool Init() => PlayerHealthController.Instance.OrNone() is { HP.Health: > 1 };
}
