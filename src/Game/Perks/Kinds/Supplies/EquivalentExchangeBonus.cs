namespace Korvath;

/// <summary>Takes so many percent of the player's health and gives two good weapons at the next location.</summary>
public class EquivalentExchangeBonus : RunPerk
{
    private const int PerksOfWeapon = 2;

    /// <summary>Without it the exchange isn't offered.</summary>
    [Optional] public RoguelikeLootData? weaponLootData;

    public override string NameKey => "EQUIVALENT_EXCHANGE";
    public override bool? IsHeldOnce => false;

    public override bool Init() => PlayerHealthController.Instance.OrNone() is { HP.Health: > 1 } && weaponLootData?.GetRandomLoot() is not null;

    /// <summary>Never the last point.</summary>
    public override void AddBonus()
    {
        base.AddBonus();
        RoguelikeManager.SpawnWeaponNextLocation = true;
        if (PlayerHealthController.Instance.OrNone() is { } player)
            player.SetHealth(Math.Max(Math.Min(1, player.HP.Health), player.HP.Health - (int)(player.HP.Health * value / 100)));
    }

    /// <summary>Lays two weapons before the player if he has paid for them.</summary>
    public static void Deliver()
    {
        if (RoguelikeManager.SpawnWeaponNextLocation && GameplayManager.Abilities.GetBonus<EquivalentExchangeBonus>() is { } perk)
            perk.SpawnWeapon();
    }

    /// <summary>Two that differ in model and perks. If there is nothing to give, the next location tries again.</summary>
    public void SpawnWeapon()
    {
        if (PlayerHealthController.Instance.OrNone()?.Transform is not { } player)
            return;
        List<WeaponItemData> given = [];
        List<AbstractBonus> perks = [];
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (weaponLootData?.GetRandomLoot() is not { } kind)
                return;
            var place = player.Position + 2 * player.Forward + side * player.Right - Vector3.UnitY;
            if (PoolManager.Spawn(kind.nameLoot, place, Quaternion.Identity) is not WeaponRoguelikeLootObject pickUp)
                continue;
            pickUp.isMagnet = false;
            pickUp.Init(kind, null, given, PerksOfWeapon, PerksOfWeapon, perks);
            if (pickUp.WeaponData is { } weapon)
                given.Add(weapon);
            perks = [.. pickUp.Weapon?.Ability.Data ?? []];
        }
        RoguelikeManager.SpawnWeaponNextLocation = false;
    }
}
