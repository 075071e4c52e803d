namespace Korvath;

/// <summary>Each kill with this weapon pays money: the stronger the weapon, the more.</summary>
public class MoneyWeaponBonus : WeaponPerk
{
    /// <summary>By rising power; the last row that the weapon reaches counts.</summary>
    public List<PowerValue> values = [];

    public override string NameKey => "MONEY_WEAPON";

    public override bool IsOfUseTo(WeaponItemData weapon) => !weapon.isProjectileWeapon && !weapon.isThrowingWeapon;

    /// <summary>Picked by itself it pays once.</summary>
    public override void AddBonus() => Pay((int)(value * RoguelikeManager.RewardMultiplier));

    /// <summary>Pays for a kill.</summary>
    public void AddBonus(WeaponSlot slot)
    {
        if (slot.currentWeapon.OrNone()?.weaponData is { } weapon)
            Pay(CalculateReward(GameplayManager.GetWeaponPower(weapon)));
    }

    public int CalculateReward(int power) => values.At(power, static row => row.minPower)?.value ?? 0;

    private static void Pay(int money)
    {
        GameplayManager.Instance.OrNone()?.AddBattleMoney(money);
        HudMessages.ShowMoneyNotification(money);
    }

    public class PowerValue
    {
        public int minPower;
        public int value;
    }
}
