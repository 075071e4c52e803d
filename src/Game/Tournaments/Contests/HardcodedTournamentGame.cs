namespace Korvath;

/// <summary>How a contest that the player is meant to win or to lose changes his runs.</summary>
[Record]
public partial class HardcodedTournamentGame
{
    /// <summary>-1 weakens the enemies, 1 strengthens them.</summary>
    public int sign;

    /// <summary>In percent.</summary>
    public int changeHealthZombie = 30;

    /// <summary>In percent.</summary>
    public int changeDamageZombie = 30;

    /// <summary>Things come so many kills sooner.</summary>
    public int changeLootKill;

    /// <summary>In percent, by the number of a found weapon's perks.</summary>
    public List<BonusCount> changeWeaponBonus = [];

    public float GetChangeWeapon(int count) => changeWeaponBonus.Find(row => row.count == count)?.chance ?? 0;
}
