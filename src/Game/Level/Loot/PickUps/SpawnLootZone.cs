using System.Globalization;
using Engine.Physics;

namespace Korvath;

/// <summary>A place in a level where something lies. Once taken, it stays away until the main menu has been seen.</summary>
public class SpawnLootZone : Component
{
    private const float StartDelay = 0.1f;
    private const float TimeToGo = 2;

    /// <summary>Stepping into the place takes the thing, too.</summary>
    public bool useZoneTriggerToPickUpLoot;

    public List<LootPrefabsAndChance> lootPrefabs = [];

    [RunTime] public string uniqueName = "";

    private AbstractLoot? _currentLoot;

    /// <summary>The thing may have been taken, and lie somewhere else by now.</summary>
    private bool LiesHere => _currentLoot.OrNone()?.whenTaken == Spend;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public bool CheckTakenEarlierThisItem() => Store.GetDataSystemSpawnExpends().Contains(uniqueName);

    protected override void OnStarted() => StartRoutine(Fill());

    protected override void OnEntered(Collider other)
    {
        if (useZoneTriggerToPickUpLoot && other.IsPlayer() && LiesHere && !_currentLoot!.IsWalledOff)
            _currentLoot.PickUp();
    }

    protected override void OnDestroyed()
    {
        if (LiesHere)
            _currentLoot!.whenTaken = null;
    }

    private IEnumerator<Wait> Fill()
    {
        yield return Wait.RealSeconds(StartDelay);
        var place = Transform.Position;
        uniqueName = string.Create(CultureInfo.InvariantCulture, $"{GameObject.Scene?.Name}({place.X:0.00}, {place.Y:0.00}, {place.Z:0.00})");
        foreach (var child in Transform.Children)
            child.GameObject.SetActive(false);
        if (lootPrefabs.Count == 0 || CheckTakenEarlierThisItem())
            Destroy(GameObject);
        else if (LootPrefabsAndChance.GetLootPrefabByChance(lootPrefabs).Template is { } template && PoolManager.Spawn(template.Name, place, Quaternion.Identity) is { } thing)
            Hold(thing);
    }

    private void Hold(AbstractPoolObject thing)
    {
        if (thing.GetComponentBelow<ArmorLoot>() is { } armor)
            armor.isSecretSpawn = false;
        _currentLoot = thing.GetComponentBelow<AbstractLoot>();
        if (_currentLoot is not null)
            _currentLoot.whenTaken = Spend;
    }

    private void Spend()
    {
        Store.AddDataSystemSpawnExpends(uniqueName);
        GameObject.SetActive(false);
        Destroy(GameObject, TimeToGo);
    }
}
