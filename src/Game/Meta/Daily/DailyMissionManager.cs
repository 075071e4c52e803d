namespace Korvath;

/// <summary>Owns the two levels of the day, and the rules that hold while one of them is played.</summary>
public partial class DailyMissionManager : Component
{
    public DailyMissionDataList dailyMissionsList;

    /// <summary>Tells in the log where a level came from.</summary>
    public bool debug;

    /// <summary>What a level consists of has changed.</summary>
    [RunTime] public BindableEvent onDailyMissionDataChanged = new();

    [RunTime] public List<DailyMission> dailies = [new(0), new(1)];

    /// <summary>The one that is played, or was last.</summary>
    [RunTime] public DailyMission currentDailyMission = new(0);

    private float _zombieHealthMultiplier = 1;
    private float _zombieDamageMultiplier = 1;
    private float _zombieSpeedMultiplier = 1;

    public static DailyMissionManager? Instance => SceneInstance<DailyMissionManager>.Get();

    /// <summary>From the start of a level of the day until the player is home.</summary>
    public bool isDailyMissionNow { get; private set; }

    /// <summary>Both levels are known.</summary>
    public bool isInitialized { get; private set; }

    public float zombieHealthMultiplier => isDailyMissionNow ? _zombieHealthMultiplier : 1;

    public float zombieDamageMultiplier => isDailyMissionNow ? _zombieDamageMultiplier : 1;

    public float zombieSpeedMultiplier => isDailyMissionNow ? _zombieSpeedMultiplier : 1;

    /// <summary>The running level gives every unit the same health.</summary>
    public bool needSetZombieHealth { get; private set; }

    public int zombieHealth { get; private set; }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>From now on the next level that loads is this one of the day.</summary>
    public void StartMission(int index)
    {
        currentDailyMission = dailies[index];
        TakeParams(currentDailyMission.zombieParamsModifierData);
        ResetStatistics();
        prizes = [];
        isDailyMissionNow = true;
    }

    /// <summary>The player stands in the level: he gets its weapon, and all gets its looks.</summary>
    public void ApplyModifiers()
    {
        if (!isDailyMissionNow)
        {
            Log.Info("No level of the day is played, so there is nothing to apply.");
            return;
        }
        var weapon = currentDailyMission.weaponData;
        DailyLoan.Begin(weapon);
        ApplyDailyVisualModifiers();
        if (weapon is not null)
            WeaponItemsManager.Instance.OrNone()?.SetDailyWeapon(weapon.itemID);
        ParticleManager.Instance.OrNone()?.SetMode(currentDailyMission.zombieVisualModifierData?.type switch
        {
            ZombieVisualModifierType.Pinatas => ParticleModeType.Confetti,
            ZombieVisualModifierType.BloodyFountain => ParticleModeType.Bloody,
            _ => ParticleModeType.Standard,
        });
    }

    /// <summary>The level's rules no longer hold, and the player is as he was before.</summary>
    public void ResetModifiers()
    {
        isDailyMissionNow = false;
        needSetZombieHealth = false;
        ForEachModifier(static modifier => modifier.Reset());
        ParticleManager.Instance.OrNone()?.SetMode(ParticleModeType.Standard);
        DailyLoan.End();
    }

    public void ApplyDailyVisualModifiers() => ForEachModifier(static modifier => modifier.Apply());

    /// <summary>Calls all of them, even if one fails.</summary>
    private static void ForEachModifier(Action<AbstractVisualModifier> act)
    {
        foreach (var modifier in AbstractVisualModifier.all.ToArray())
        {
            try
            {
                if (modifier.Exists())
                    act(modifier);
            }
            catch (Exception error)
            {
                Log.Exception(error, modifier);
            }
        }
    }

    private void TakeParams(ZombieParamsModifierData? modifier)
    {
        var type = modifier?.type ?? ZombieParamsModifierType.None;
        var factor = modifier?.multiplier ?? 1;
        _zombieDamageMultiplier = type == ZombieParamsModifierType.IncreasedAttackDamage ? factor : 1;
        _zombieHealthMultiplier = type == ZombieParamsModifierType.IncreasedHealth ? factor : 1;
        _zombieSpeedMultiplier = type is ZombieParamsModifierType.IncreasedSpeed or ZombieParamsModifierType.ReducedSpeed ? factor : 1;
        needSetZombieHealth = type == ZombieParamsModifierType.OneShotHealth;
        zombieHealth = modifier?.maxHealth ?? 0;
    }

    private static void ResetStatistics() =>
        Store.DailyStartCount.Value = Store.DailyFinishCount.Value = Store.DailyDeathCount.Value = 0;
}
