namespace Korvath;

/// <summary>Decides what the fallen drop besides their money: gears, ammunition, or what the level has planned for their kind.</summary>
public partial class LootManager : BehaviourInstance<LootManager, BaseInstanceCreator<LootManager>>
{
    private const int SecondPart = 1;

    public UnitLootParamsData unitLootParams;
    public List<LootLevelWavesData> lootDropParamsList = [];
    public LootDropController dropControllerPrefab;

    /// <summary>Spare: it never comes, for nobody counts the kills that it waits for. Ammunition drops by <see cref="ammoDropParamsList"/>.</summary>
    public UnitLootData ammoLoot;

    public List<AmmoLevelWavesData> ammoDropParamsList = [];

    private readonly DropSchedule _details = new("gears", static () => Store.HasNextDetailWaveArray() ? Store.GetNextDetailWave() : null, static waves => Store.SetNextDetailWave(waves));
    private readonly DropSchedule _ammo = new("ammunition", static () => Store.HasNextAmmoWaveArray() ? Store.GetNextAmmoWave() : null, static waves => Store.SetNextAmmoWave(waves));
    private int countKill;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static GameplayManager? Game => GameplayManager.Instance.OrNone();
    private static LocationManager? Levels => LocationManager.Instance.OrNone();
    private static int Level => Game?.currentLevelSerialNumber ?? -1;
    private static int Kill => Game?.currentWaveKilledZombie ?? 0;

    /// <summary>How likely gears are on a level now.</summary>
    public LootRarityRange? GetDetailDropRarity(int levelSerialNumber) => DropSchedule.GetRarity(lootDropParamsList, levelSerialNumber);

    public void ResetLastDetailDropWaveId() => _details.EnterLevel(lootDropParamsList);

    public void ResetLastAmmoDropWaveId() => _ammo.EnterLevel(ammoDropParamsList);

    public void GenerateZombieIdWithDetail() => _details.ChooseCarrier();

    public void GenerateZombieIdWithAmmo() => _ammo.ChooseCarrier();

    /// <summary>This kill drops a gear.</summary>
    public bool CheckSpawnDetailLoot()
    {
        if (Level < 0)
            return false;
        if (TutorialManager.Instance.OrNone() is { } tutorials && tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() <= MainTutorial.Stage.Welcome)
            return tutorials.GetCurrentStage<MainTutorial>() == MainTutorial.Stage.Welcome && Kill >= 2
                && CarBuildManager.Instance.OrNone()?.detailsList.Exists(static part => part.isCollected) != true;
        return _details.IsCarrier(Kill) && _details.IsPlanned(lootDropParamsList) && (IsSavingForWheels() && _details.DropInWave() || _details.IsDue());
    }

    /// <summary>This kill drops ammunition, where that can run out.</summary>
    public bool CheckSpawnAmmoLoot() =>
        WeaponItemsManager.Instance.OrNone()?.IsSemiInfinitAmmo == true && Level >= 0
        && _ammo.IsCarrier(Kill) && _ammo.IsPlanned(ammoDropParamsList) && _ammo.IsDue();

    public void InitNextDetailWaveForCurrentLevel() => _details.Reschedule(lootDropParamsList);

    public void InitNextAmmoWaveForCurrentLevel() => _ammo.Reschedule(ammoDropParamsList);

    /// <summary>What the level has planned for this kind of zombie in the present wave.</summary>
    public UnitLootData? GetSpawnSpecialLoot(UnitType zombieType, bool isSpecial)
    {
        if (Level < 0 || Levels is not { } levels)
            return null;
        var mode = levels.isStoryModeWavesNow ? GameModeType.StoryMode : GameModeType.FreeMode;
        var wave = levels.GetCurrentLocationGroupData()?.GetLocalWave(mode, Level) ?? 0;
        if (Game?.mission.OrNone()?.LocationData?.GetLootWaves(wave, zombieType, isSpecial) is [{ lootData: { } planned }, ..])
            return planned;
        if (countKill > 0)
            return null;
        UpdateCountKill();
        return ammoLoot;
    }

    public LootDropController SpawnLootDropController(Vector3 position) =>
        dropControllerPrefab.GameObject.Copy(position, Quaternion.Identity).GetComponent<LootDropController>()!;

    protected override void OnStarted()
    {
        _details.Begin();
        _ammo.Begin();
        UpdateCountKill();
    }

    protected override void OnEnabled() => Unit.onKillBooked.Add(OnKillBooked);

    protected override void OnDisabled() => Unit.onKillBooked.Remove(OnKillBooked);

    private void UpdateCountKill() => countKill = Chance.Range(ammoLoot.minKillUnit, ammoLoot.maxKillUnit);

    /// <summary>Until the time machine has wheels, each wave of the story brings a gear for them.</summary>
    private static bool IsSavingForWheels()
    {
        if (Levels?.isStoryModeWavesNow != true || CarBuildManager.Instance.OrNone()?.detailsList is not { Count: > SecondPart } parts)
            return false;
        var gears = PlayerDataManager.Data.Details + (Game?.levelResultData.battleDetailCollected ?? 0);
        return !parts[SecondPart].isCollected && gears < parts[SecondPart].data.detailsCount;
    }
}
