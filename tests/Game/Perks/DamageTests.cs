/*
 * Checks what IncreeseDamage makes of 100 points of damage when the weapon, the player or both
 * hold perks, and from which distance a zombie counts as near. Cases write perks as text, such as
 * "Sniper:100", which Parse turns into objects. Target builds the victim, and a Lane provides
 * player and weapon.
 */
using Engine.Scenes;
using Korvath;
using Tests.Player.Weapons;

namespace Tests.Perks;

public sealed class DamageTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    /// <summary>
    /// Perks of the weapon multiply: 100 x 1.1 x 1.1 = 121, and DoubleShot makes it 242. Rage is
    /// summed over weapon and player first: 10 + 30 gives 1.4, and 100 x 1.1 x 1.4 = 154, where
    /// multiplying each would give 157.3. Sniper's million is for common zombies; a boss or no
    /// target leaves 150.
    /// </summary>
    [Theory]
    [InlineData("DamageIncrease:10 DamageIncrease:10", "", "zombie", 121)]
    [InlineData("DamageIncrease:10 DamageIncrease:10 DoubleShot:100", "", "zombie", 242)]
    [InlineData("AntiBoss:50 Sniper:100", "", "zombie", 1_000_000)]
    [InlineData("AntiBoss:50 Sniper:100", "", "boss", 150)]
    [InlineData("AntiBoss:50 Sniper:100", "", "none", 150)]
    [InlineData("LastCartridge:100 GunFu:50 Aiming:50 Kamikaze:50", "", "zombie", 100)]
    [InlineData("LastCartridge:100", "", "zombie", 200, true)]
    [InlineData("", "DamageIncrease:10 DoubleShot:100 Berserk:30", "zombie", 130)] // of the player's own perks only rage reaches a hit
    [InlineData("DamageIncrease:10 Berserk:10", "Berserk:30", "zombie", 154)]
    public void Perks_of_the_weapon_multiply_and_rage_comes_last(string ofWeapon, string own, string target, float expected, bool isEmpty = false)
    {
        var pistol = _lane.Take("Service_Pistol");
        // LastCartridge doubles only with an empty magazine; with 5 left it adds nothing.
        pistol.currentAmmoInMag = isEmpty ? 0 : 5;
        PlayerHealthController.Instance!.SetHealth(20);
        foreach (var perk in Parse(ofWeapon))
            _lane.GivePerk(pistol, perk);
        GameplayManager.Abilities.Add([.. Parse(own)]);
        // The tolerance grows with the result, since a float near a million is far coarser than
        // one near 100.
        Assert.Equal(expected, GameplayManager.Abilities.IncreeseDamage(pistol, Target(target), 100), expected / 10000);
    }

    /// <summary>
    /// The reach of 5 is included, and a marauder does not count even at 2.
    /// </summary>
    [Theory]
    [InlineData(5, Damageable.UnitSide.Zombies, true)]
    [InlineData(5.1f, Damageable.UnitSide.Zombies, false)]
    [InlineData(2, Damageable.UnitSide.Marauders, false)]
    public void Only_a_zombie_within_reach_counts_as_near(float distance, Damageable.UnitSide side, bool isNear)
    {
        var body = new GameObject("body").Copy(FP_Controller.Instance!.Transform.Position + distance * System.Numerics.Vector3.UnitX, System.Numerics.Quaternion.Identity);
        body.AddComponent<Damageable>().Side = side;
        Assert.Equal(isNear, new KamikazeBonus().IsActive());
    }

    /// <summary>
    /// "Sniper:100" becomes a SniperBonus with the value 100. A name without such a class throws,
    /// so a misspelt case cannot pass unnoticed. Empty text gives no perks.
    /// </summary>
    private static IEnumerable<AbstractBonus> Parse(string perks)
    {
        foreach (var perk in perks.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = perk.Split(':');
            var made = (AbstractBonus)Activator.CreateInstance(typeof(AbstractBonus).Assembly.GetType($"Korvath.{parts[0]}Bonus")!)!;
            made.value = int.Parse(parts[1]);
            yield return made;
        }
    }

    /// <summary>
    /// "none" gives null, for damage that is reckoned without a victim. The unit is added just to
    /// carry its type.
    /// </summary>
    private static Damageable? Target(string kind)
    {
        if (kind == "none")
            return null;
        var body = new GameObject(kind);
        body.AddComponent<Unit>().unitType = kind == "boss" ? UnitType.ZombieBoss : default;
        return body.AddComponent<Damageable>();
    }
}
