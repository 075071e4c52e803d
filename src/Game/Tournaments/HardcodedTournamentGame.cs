namespace Korvath;

/// <summary>How a scripted tournament game changes the run.</summary>
[Record]
public partial class HardcodedTournamentGame
{
    public int sign = 1;

    /// <summary>In percent.</summary>
    public int changeHealthZombie;

    /// <summary>In percent.</summary>
    public int changeDamageZombie = 30;

    /// <summary>Things come so many kills sooner.</summary>
    public int changeLootKill;

    /// <summary>In percent, by the number of a found weapon's perks.</summary>
    public List<BonusCount> changeWeaponBonus = [];

    public float GetChangeWeapon(int count) => changeWeaponBonus.Find(row => row.count == count)?.chance ?? 0;
}
