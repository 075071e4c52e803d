namespace Korvath;

/// <summary>More damage while the player has little health, in percent.</summary>
public class BerserkBonus : RunPerk
{
    /// <summary>The health up to which it counts.</summary>
    public int maxHP = 30;

    public override string NameKey => "BERSERK";

    public override string GetDescription() => Localization.Fill(TextOf(NameKey + "_DESC"), maxHP, value);

    /// <summary>The limit is met sooner the more health he can have: with 200 it lies at 15 points.</summary>
    public override int GetValue() =>
        PlayerHealthController.Instance.OrNone() is { } player && player.MaxHP / 100 * player.HP.Health <= maxHP ? value : 0;
}
