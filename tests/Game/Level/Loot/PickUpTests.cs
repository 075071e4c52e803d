/*
 * Lets a player in a test yard find money, details, armour and cartridges, and checks when loot
 * comes to him, that it pays once, and where it goes. Loot reaches the yard in two ways: Spawn
 * takes it straight from a named pool, while MakePlace sets up a zone that spawns armour itself.
 * The player starts at the origin looking along positive Z, so the sign of Z decides whether he
 * sees a thing.
 */
using Engine.Content;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Player;

namespace Tests.Level.Loot;

public sealed class PickUpTests : IDisposable
{
    private readonly PlayerYard _yard = new();

    private static LevelResultData Found => GameplayManager.Instance!.levelResultData;

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_find_comes_to_whoever_sees_it_and_is_taken_once()
    {
        var ahead = Spawn("MoneyLootMagnet", new Vector3(0, 0, 4));
        var behind = Spawn("DetailLootMagnet", new Vector3(0, 0, -4));
        _yard.Run(1.5f);
        Assert.False(ahead.IsActive);
        Assert.InRange(Found.battleMoneyEarned, 350, 549);
        Assert.Equal((true, 0), (behind.IsActive, Found.battleDetailCollected));

        ahead.GetComponentBelow<AbstractLoot>(withHidden: true)!.PickUp(); // back in its pool
        // One find pays 350 to 549. A second payment would make at least 700, so this range is
        // enough to rule it out.
        Assert.InRange(Found.battleMoneyEarned, 350, 549);

        Spawn("DetailLootMagnet", Vector3.Zero); // a touch needs no look
        _yard.Run(0.1f);
        Assert.Equal(1, Found.battleDetailCollected);
    }

    /// <summary>At home no gate and no death follow that would credit it.</summary>
    [Fact]
    public void Money_found_at_home_is_his_at_once()
    {
        // The mission decides where money goes: with a BaseMission it is added to the saved data
        // directly, not left in the level result.
        GameplayManager.Instance!.mission = new GameObject("home").Copy().AddComponent<BaseMission>();
        var money = PlayerDataManager.Data.Money;
        Spawn("MoneyLootMagnet", Vector3.Zero);
        _yard.Run(0.1f);
        Assert.InRange(PlayerDataManager.Data.Money - money, 350, 549);
    }

    [Fact]
    public void What_lies_at_a_place_is_taken_once_and_doesnt_come_back()
    {
        var place = MakePlace();
        _yard.Run(0.3f);
        var thing = GameObject.FindFirst<ArmorLoot>()!;
        thing.PickUp(); // a magnet empties the place from outside
        Assert.Equal(25, _yard.Player.HP.Armor);

        var elsewhere = Spawn("ArmorLootMagnet", new Vector3(0, 0, 30)); // the same object out of the pool
        Assert.Same(thing, elsewhere.GetComponentBelow<ArmorLoot>());
        // The place was emptied from outside and its old object now lies elsewhere, in use again.
        // Stepping in must not collect it from afar, so armour stays at 25.
        _yard.Player.Transform.Position = place.Transform.Position + Vector3.UnitY;
        _yard.Run(0.3f);
        Assert.Equal((25, true), (_yard.Player.HP.Armor, elsewhere.IsActive));
        // Put away first, so that the search at the end could find armour only if the second place
        // had spawned some.
        elsewhere.Despawn();

        MakePlace();
        _yard.Run(0.3f);
        Assert.Null(GameObject.FindFirst<ArmorLoot>());
    }

    /// <summary>Who ran along the barn was told of money that he had never seen.</summary>
    [Theory]
    [InlineData(1.9f, 1)]
    [InlineData(0.8f, 0.55f)] // its place reaches through
    public void What_lies_at_a_place_behind_a_wall_stays_there_until_he_sees_it(float ahead, float before)
    {
        MakePlace(ahead);
        var wall = new GameObject("wall").Copy(new Vector3(0, 1.5f, before), Quaternion.Identity);
        wall.AddComponent<BoxCollider>().Size = new Vector3(6, 3, 0.2f);
        _yard.Run(1.5f);
        Assert.Equal(0, _yard.Player.HP.Armor);
        // Nothing but the wall changes between the two runs, so the wall alone must have held the
        // armour back.
        wall.SetActive(false);
        _yard.Run(1.5f);
        Assert.Equal(25, _yard.Player.HP.Armor);
    }

    /// <summary>A second plate hung in the air before him when the first had made him whole.</summary>
    [Fact]
    public void Armour_that_he_no_longer_needs_goes_back_to_its_place_and_comes_when_he_does()
    {
        MakePlace(4);
        _yard.Run(0.2f);
        var plate = GameObject.FindFirst<ArmorLoot>()!.root!;
        // Waits until the plate has left its place at 4 and is on its way, so that the armour is
        // filled up in mid-flight.
        _yard.Host.RunUntil(() => plate.Transform.Position.Z < 3.5f, atMost: 2);
        _yard.Player.AddArmor(1000);
        _yard.Run(4);
        Assert.True(plate.IsActive);
        Assert.Equal(0, Vector3.Distance(plate.Transform.Position, new Vector3(0, 0, 4)), 0.05f);
        _yard.Player.RemoveArmor(10);
        _yard.Host.RunUntil(() => !plate.IsActive, atMost: 2);
    }

    [Fact]
    public void Cartridges_go_to_the_weapon_in_hand_as_far_as_they_fit()
    {
        var weapon = WeaponItemsManager.Instance!.GetCurrentWeaponItem()!.weaponData;
        // The pack holds one magazine less than maxUnit: with 30 in a magazine and a maxUnit of 5,
        // that is 120.
        var most = weapon.maxAmmoInMag * (weapon.maxUnit - 1);
        var saved = PlayerDataManager.Data.Items;
        saved.SetCurrentAmmoInPack(weapon.itemID, 0);
        Spawn("AmmoLootMagnet", Vector3.Zero);
        _yard.Run(0.1f);
        // The pack was emptied first, so its content is exactly what one find gives: half of the
        // starting units, or 60 for magazines of 30 and a maxUnitStart of 4.
        Assert.Equal(weapon.maxAmmoInMag * weapon.maxUnitStart / 2, saved.GetCurrentAmmoInPack(weapon.itemID));

        // With room for a single cartridge, the rest of the find must not push the pack over its
        // limit.
        saved.SetCurrentAmmoInPack(weapon.itemID, most - 1);
        Spawn("AmmoLootMagnet", Vector3.Zero);
        _yard.Run(0.1f);
        Assert.Equal(most, saved.GetCurrentAmmoInPack(weapon.itemID));
    }

    private static AbstractPoolObject Spawn(string pool, Vector3 place) => Resources.Asset<PoolObjectData>(pool)!.Spawn(place, Quaternion.Identity);

    /// <summary>Behind the player, where he doesn't look, unless it is told where.</summary>
    private static SpawnLootZone MakePlace(float ahead = -12)
    {
        // The zone names its loot by pool, so that pool has to be registered before the zone runs.
        // A second call finds it there and skips this.
        if (PoolManager.GetPrefabByName("ArmorLootMagnet") is null)
            Resources.Asset<PoolObjectData>("ArmorLootMagnet")!.AddPoolObject(); // the pool is known from then on
        var place = new GameObject("place") { Layer = Layers.Find("Loot")!.Value }.Copy(new Vector3(0, 0, ahead), Quaternion.Identity);
        place.AddComponent<BoxCollider>().IsVolume = true;
        var zone = place.AddComponent<SpawnLootZone>();
        zone.useZoneTriggerToPickUpLoot = true;
        // A single entry with a positive weight leaves the draw no choice, so the place gives
        // armour if it gives anything.
        zone.lootPrefabs = [new LootPrefabsAndChance { lootPrefabName = "ArmorLootMagnet", lootDropChance = 1 }];
        return zone;
    }
}
