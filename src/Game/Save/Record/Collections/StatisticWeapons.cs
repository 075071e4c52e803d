using Korvath.Records;

namespace Korvath;

/// <summary>What the player has done with one weapon.</summary>
[Record]
public class StatisticWeaponsSave : CollectionRecord
{
    private int weaponID;
    private int killZombie;
    private int usageTime;

    public StatisticWeaponsSave() { }

    public StatisticWeaponsSave(int weaponID, int killZombie = 0, int usageTime = 0)
    {
        this.weaponID = weaponID;
        this.killZombie = killZombie;
        this.usageTime = usageTime;
    }

    public override string PATH => "statisticWeapons/data/";

    public int WeaponID => weaponID;
    public int KillZombie => killZombie;

    /// <summary>In seconds.</summary>
    public int UsageTime => usageTime;

    public void SetKill(int index) => SetKill(index, killZombie + 1);

    public void SetKill(int index, int killZombie)
    {
        this.killZombie = killZombie;
        Upload(index);
    }

    public void SetUsageTime(int index, int usageTime)
    {
        this.usageTime = usageTime;
        Upload(index);
    }
}

/// <summary>Kills and time of use, weapon by weapon.</summary>
[Record]
public class StatisticWeapons : Records.DataCollection<StatisticWeaponsSave>
{
    public override string PATH => "statisticWeapons/data/";

    public override void Add(StatisticWeaponsSave value)
    {
        if (Find(value.WeaponID, out var index) is not { } weapon)
        {
            base.Add(value);
            return;
        }
        weapon.SetKill(index, value.KillZombie);
        weapon.SetUsageTime(index, value.UsageTime);
    }

    public int GetWeaponKill(int weaponId) => Find(weaponId, out _)?.KillZombie ?? 0;

    /// <summary>Counts one more.</summary>
    public void SetWeaponKill(int weaponId)
    {
        if (Find(weaponId, out var index) is { } weapon)
            weapon.SetKill(index);
        else
            Add(new StatisticWeaponsSave(weaponId, killZombie: 1));
    }

    public void SetWeaponKill(int weaponId, int kills)
    {
        if (Find(weaponId, out var index) is { } weapon)
            weapon.SetKill(index, kills);
        else
            Add(new StatisticWeaponsSave(weaponId, kills));
    }

    public int GetWeaponUsageTime(int weaponId) => Find(weaponId, out _)?.UsageTime ?? 0;

    public void SetWeaponUsageTime(int weaponId, int usageTime)
    {
        if (Find(weaponId, out var index) is { } weapon)
            weapon.SetUsageTime(index, usageTime);
        else
            Add(new StatisticWeaponsSave(weaponId, usageTime: usageTime));
    }

    private StatisticWeaponsSave? Find(int weaponId, out int index)
    {
        for (index = 0; index < data.Count; index++)
            if (data[index].WeaponID == weaponId)
                return data[index];
        return null;
    }
}
