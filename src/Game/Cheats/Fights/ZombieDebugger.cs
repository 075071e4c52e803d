namespace Korvath;

/// <summary>Starts any wave of any level on the spot, and hits all who aren't on the player's side.</summary>
public class ZombieDebugger : Component
{
    private const float Deadly = 9999;

    private static readonly Vector3 Push = new(5000, 0, 0);

    public SpawnManager spawnManager;
    public int locationSN = 1;
    public int waveId = 1;
    public float damageValue = 10;
    [Optional] public Text levelText;
    [Optional] public Text waveText;
    [Optional] public Text damageText;

    public void LaunchWave()
    {
        GameplayManager.Instance.OrNone()?.currentLevelSerialNumber = locationSN;
        if (spawnManager.Exists())
            spawnManager.StartWaveDebug(locationSN, waveId);
        else
            Log.Info("There is no spawner to start a wave.");
    }

    public void DamageAll() => HitAll(damageValue, Push, DamageType.Shot);

    public void KillAll() => HitAll(Deadly, Push, DamageType.Shot);

    public void BurnAll() => HitAll(Deadly, Vector3.Zero, DamageType.Fire);

    /// <summary>The first level of the day as it is now, on this spot.</summary>
    public void ApplyModifiers()
    {
        if (DailyMissionManager.Instance.OrNone() is not { } daily)
        {
            Log.Info("There are no levels of the day here.");
            return;
        }
        if (!daily.isInitialized)
            daily.LoadDailyData();
        if (!daily.isDailyMissionNow)
            daily.StartMission(0);
        daily.ApplyModifiers();
    }

    public void ResetModifiers() => DailyMissionManager.Instance.OrNone()?.ResetModifiers();

    public void StepLevel(int way)
    {
        var levels = LocationManager.Instance.OrNone()?.GetLocationGroupData(LocationGroupType.Classic)?.locationsList.Count ?? 2;
        locationSN = Math.Clamp(locationSN + way, 1, Math.Max(1, levels - 1));
        ShowNumbers();
    }

    public void StepWave(int way)
    {
        waveId = Math.Max(1, waveId + way);
        ShowNumbers();
    }

    public void StepDamage(int way)
    {
        damageValue = Math.Max(10, damageValue + way);
        ShowNumbers();
    }

    protected override void OnStarted()
    {
        LocationManager.Instance.OrNone()?.InitLocationGroupsData();
        LocationManager.Instance.OrNone()?.InitWavesData();
        ShowNumbers();
    }

    private void ShowNumbers()
    {
        var level = LocationManager.Instance.OrNone()?.GetLocationContainer(LocationGroupType.Classic, locationSN);
        Write(levelText, $"{locationSN} {level?.levelName}");
        Write(waveText, $"Wave {waveId}");
        Write(damageText, $"Damage {damageValue:0}");
    }

    private static void Write(Text text, string content)
    {
        if (text.Exists())
            text.Content = content;
    }

    /// <summary>Walks a copy, since who dies leaves the list.</summary>
    private void HitAll(float damage, Vector3 force, DamageType type)
    {
        foreach (var target in Damageable.All.ToArray())
            if (target.Exists() && target.Side != Damageable.UnitSide.Peoples)
                target.ApplyDamage(new DamageImpact { damageValue = damage, damageForce = force, damageType = type, attacker = GameObject });
    }
}
