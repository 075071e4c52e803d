namespace Korvath;

/// <summary>What the player earned and did in one level. Its fields are stored in this order and spelling.</summary>
[Record]
public partial class LevelResultData
{
    /// <summary>The secret rooms found, for each level that was entered since the program started.</summary>
    [RunTime] public static LevelSecretsList? levelSecretsList;

    public int lastPlayedLevelSerialNumber;
    public int battleMoneyEarned;
    public int battleRCoinEarned;

    /// <summary>The most money that a bonus may add.</summary>
    public int battleMoneyMaxAd;
    public int battleZombieKilled;
    public int battleDetailCollected;
    public int battleTicketsCollected;
    public int battleSkinCollected;
    public int battleWavesPassed;
    public int battleShotAttemptsCount;
    public int battleShotOnTargetCount;
    public float totalDamage;
    public int headshotsCount;
    public bool isDead;
    public List<int> purshasedWeapons = [];
    public List<Weapon> purshasedAbilityWeapon = [];
    public int battlePassExperience;

    public static LevelResultData Parse(string text) => Json.Read<LevelResultData>(text);

    public string ToJson() => Json.Write(this);

    public void Init()
    {
        levelSecretsList ??= new LevelSecretsList();
        if (GameplayManager.Instance.OrNone() is { } game)
            lastPlayedLevelSerialNumber = game.currentLevelSerialNumber;
    }

    public bool CollectedAnything() => HasMoreThan(new LevelResultData());

    /// <summary>Something has been collected since it looked like this.</summary>
    public bool HasMoreThan(LevelResultData earlier) =>
        battleMoneyEarned > earlier.battleMoneyEarned || battleDetailCollected > earlier.battleDetailCollected || battleSkinCollected > earlier.battleSkinCollected
        || battleRCoinEarned > earlier.battleRCoinEarned || battleTicketsCollected > earlier.battleTicketsCollected
        || purshasedWeapons.Count > earlier.purshasedWeapons.Count || purshasedAbilityWeapon.Count > earlier.purshasedAbilityWeapon.Count;

    /// <summary>Flatters: nobody reads less than 70.</summary>
    public float GetShootAccuracyPercent() => Math.Clamp(battleShotOnTargetCount * 100f / Math.Max(battleShotAttemptsCount, 1), 70, 100);

    public float GetTotalDamage() => totalDamage;

    public float GetCoolnessPercent() => Math.Clamp(headshotsCount + 70f, 70, 100);

    public void AddShotAttempts() => battleShotAttemptsCount++;

    public void AddShotsOnTarget() => battleShotOnTargetCount++;

    public void AddHeadshots() => headshotsCount++;

    /// <summary>Only the last bought copy of a weapon keeps its perks.</summary>
    public void AddAbilityWeaponPurshased(Weapon weapon)
    {
        foreach (var earlier in purshasedAbilityWeapon)
            if (earlier.ID == weapon.ID)
                earlier.ClearAbility();
        weapon.UpdateAbilityIndex();
        purshasedAbilityWeapon.Add(weapon);
    }

    public bool IsAbilityWeaponPurshased(Weapon weapon) => purshasedAbilityWeapon.Exists(weapon.Equals);

    /// <summary>Credits all of it, and begins an empty result in place of the current one, whichever this one is.
    /// What a missing manager can't credit must not stop the rest, or the money would come again at every start.</summary>
    public void Save()
    {
        if (GameplayManager.Instance.OrNone() is not { } game)
            return;
        Credit(() => game.AddMoney(Math.Max(0, battleMoneyEarned)));
        Credit(() => game.AddRCoin(Math.Max(0, battleRCoinEarned)));
        Credit(() => game.AddTickets(Math.Max(0, battleTicketsCollected)));
        Credit(() => game.AddLoot(Math.Max(0, battleDetailCollected)));
        Credit(() => game.AddSkinDetail(Math.Max(0, battleSkinCollected)));
        Credit(() => game.AddPurshasedWeapons(purshasedWeapons));
        Credit(() => game.AddPurshasedAbilityWeapons(purshasedAbilityWeapon));
        Credit(() => game.AddBattlePassExperience_Save(battlePassExperience));
        game.levelResultData = new LevelResultData();
    }

    private static void Credit(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
    }
}
