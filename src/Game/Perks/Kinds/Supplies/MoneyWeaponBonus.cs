namespace Korvath;

/// <summary>Each kill with this weapon pays money: the stronger the weapon, the more.</summary>
public class MoneyWeaponBonus : WeaponPerk
{
    /// <summary>By rising power; the last row that the weapon reaches counts.</summary>
    public List<PowerValue> values = [];

    public override string NameKey => "MONEY_WEAPON";

    /// <summary>Pays for a kill.</summary>
    public void AddBonus(WeaponSlot slot)
    {
        if (slot.currentWeapon.OrNone()?.weaponData is not { } weapon)
            return;
        var money = CalculateReward(weapon.power);
        GameplayManager.Instance.OrNone()?.AddBattleMoney(money);
        GameGUIManager.Instance.OrNone()?.ShowMoneyNotification(money);
    }

    public int CalculateReward(int power) => (values.FindLast(row => row.minPower <= power) ?? values.FirstOrDefault())?.value ?? 0;

    public class PowerValue
    {
        public int minPower;
        public int value;
    }
}
