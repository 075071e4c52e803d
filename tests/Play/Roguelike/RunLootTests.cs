using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Roguelike;

/// <summary>What lies about in a run, in a place without enemies.</summary>
public sealed class RunLootTests : IDisposable
{
    private readonly GameWorld _world = new(content: Path.Combine(GameContent.TestFolder, "runs"));

    public RunLootTests()
    {
        _world.Run(2);
        RoguelikeManager.StartMode(0);
        _world.Arrive();
        _world.Run(1.5f);
    }

    private Vector3 Feet => _world.Player.Transform.Position - Vector3.UnitY;

    private static LevelResultData Won => GameplayManager.Instance!.levelResultData;

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData("RunAmmoLoot", 0, 33)] // two fifths of 7 magazines of 12
    [InlineData("ChestAmmoLoot", 0, 96)] // promised as a lot: all that he can carry
    [InlineData("RunArmorLoot", 15, 0)]
    [InlineData("RunMedkitLoot", 1, 0)]
    [InlineData("RunCoinLoot", 1, 0)]
    [InlineData("BossCoinLoot", 2, 0)]
    [InlineData("RunPortalLoot", 1, 0)]
    [InlineData("RunGrenadeLoot", 2, 0)]
    public void A_thing_comes_to_whoever_sees_it_and_is_used_once(string name, int expected, int cartridges)
    {
        var gun = RoguelikeManager.Items.GetWeaponBySlot(1)!;
        gun.SetAmmoInPack(0);
        var before = Count(name);
        var thing = Lay(Resources.Asset<RoguelikeAbstractLootData>(name)!, 5);
        _world.RunUntil(() => !thing.IsActive, atMost: 4);
        _world.Run(0.2f);
        Assert.Equal((expected, cartridges), (Count(name) - before, gun.AmmoInPack));
    }

    [Theory]
    [InlineData("RunAmmoLoot", 5, "+ 5 Service Pistol")]
    [InlineData("RunAmmoLoot", 0, "")]
    [InlineData("RunArmorLoot", 5, "+ 5")]
    [InlineData("RunArmorLoot", 0, "")]
    [InlineData("RunGrenadeLoot", 1, "+ 1 Round Hand Grenade")]
    [InlineData("RunGrenadeLoot", 0, "")]
    public void The_player_is_told_how_much_of_it_he_could_take(string name, int room, string told)
    {
        var (gun, player) = (RoguelikeManager.Items.GetWeaponBySlot(1)!, PlayerHealthController.Instance!);
        gun.AddAmmoInPack(1000, refillMagazine: true);
        gun.SetAmmoInPack(gun.AmmoInPack - room);
        player.AddArmor(1000);
        player.RemoveArmor(room);
        RoguelikeManager.SetGrenade(Resources.Asset<WeaponItemData>("Round_Hand_Grenade")!, 1);
        _world.Run(0.2f);
        var grenades = RoguelikeManager.Items.GetWeaponBySlot(Items.SharedSlot)!;
        grenades.AddAmmoInPack(1000, refillMagazine: true);
        grenades.SetAmmoInPack(grenades.AmmoInPack - room);
        var thing = Lay(Resources.Asset<RoguelikeAbstractLootData>(name)!, 3);
        _world.RunUntil(() => !thing.IsActive, atMost: 4);
        _world.Run(0.5f);
        var gains = MessageViewManager.Instance!.notifications.Where(static view => view.type is GameMessageType.Ammo or GameMessageType.CollectArmor);
        Assert.Equal(told, string.Join(", ", gains.Select(static view => view.message.Content.Trim())));
    }

    /// <summary>He had paid for it, and the number over his full gun said "MAX", or "+24" over one that was nearly full.</summary>
    [Fact]
    public void Cartridges_come_for_a_gun_that_wants_some()
    {
        RoguelikeManager.SetWeapon(Resources.Asset<WeaponItemData>("Carbine")!, [], 0);
        _world.Run(0.5f);
        var (full, empty) = (RoguelikeManager.Items.GetWeaponBySlot(1)!, RoguelikeManager.Items.GetWeaponBySlot(2)!);
        full.AddAmmoInPack(1000, refillMagazine: true);
        full.SetAmmoInPack(full.AmmoInPack - 24);
        for (var time = 0; time < 8; time++)
        {
            empty.SetAmmoInPack(0);
            Resources.Asset<RoguelikeAbstractLootData>("ChestAmmoLoot")!.OnUse(null);
            Assert.NotEqual(0, empty.AmmoInPack);
        }
    }

    /// <summary>Five cartridges came out of it for five coins.</summary>
    [Fact]
    public void A_chest_has_no_cartridges_for_who_can_carry_few_more()
    {
        var (gun, ammo) = (RoguelikeManager.Items.GetWeaponBySlot(1)!, Resources.Asset<RoguelikeAbstractLootData>("ChestAmmoLoot")!);
        gun.SetAmmoInPack(0);
        Assert.True(ammo.IsWanted);
        gun.AddAmmoInPack(1000, refillMagazine: true);
        gun.SetAmmoInPack(gun.AmmoInPack - 5);
        Assert.DoesNotContain(ammo, Enumerable.Range(0, 40).Select(static _ => RoguelikeManager.ChestLootData.GetRandomLoot()));
    }

    [Fact]
    public void A_weapon_is_swapped_back_and_forth()
    {
        var found = (WeaponRoguelikeLootObject)Lay(Resources.Asset<RoguelikeWeaponLootData>("RunWeaponLoot")!, 2);
        found.InitDefaultWeapon(new Weapon(RoguelikeManager.Items.GetWeaponBySlot(1)!.ID, 7, ammoInMag: 1, ammoInPack: 2, slot: 1));
        var (own, better) = (RoguelikeManager.Items.GetWeaponBySlot(1)!, found.Weapon!);
        own.SetAmmoInMag(0);
        var spare = own.AmmoInPack;
        Take();
        Assert.Equal((better, own), (RoguelikeManager.Items.GetWeaponBySlot(1), found.Weapon));
        Assert.Equal((1, spare), (better.AmmoInMag, better.AmmoInPack)); // the same weapon keeps its cartridges, and a loaded one isn't found empty
        better.SetAmmoInMag(0);
        Take();
        Assert.Equal((0, spare), (own.AmmoInMag, own.AmmoInPack)); // nobody loads by changing
        Assert.Equal((own.Level, 7), (RoguelikeManager.Items.GetWeaponBySlot(1)!.Level, found.Weapon!.Level));

        found.Despawn();
        Assert.False(GameGUIManager.Instance!.showTakeItemButton);
    }

    /// <summary>One button serves both.</summary>
    [Fact]
    public void Who_leaves_a_closed_chest_can_still_take_the_weapon_beside_it()
    {
        var ahead = _world.Player.Transform.Forward;
        var point = new GameObject("spot").Copy(Feet - ahead * 1.8f, Quaternion.Identity).AddComponent<LootboxSpawnPoint>();
        point.spawnPointData = Resources.Asset<LootboxSpawnPointData>("RunChest")!;
        point.SpawnObject();
        _world.Run(0.5f);
        Assert.True(GameGUIManager.Instance!.showTakeItemButton);
        var found = (WeaponRoguelikeLootObject)Lay(Resources.Asset<RoguelikeWeaponLootData>("RunWeaponLoot")!, 1.8f);
        found.InitDefaultWeapon(Resources.Asset<WeaponItemData>("Heavy_Pistol")!);
        _world.Run(0.5f);
        _world.Player.Transform.Position += ahead * 1.1f;
        _world.Run(0.5f);
        Assert.True(GameGUIManager.Instance.showTakeItemButton);
        Take();
        Assert.Equal("Heavy_Pistol", WeaponItemsManager.Instance!.GetWeaponFromSlot(1)!.name);
    }

    /// <param name="down">Pixels of the mouse: at its price, or at what he is about to open.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(600)]
    public void Who_looks_at_a_closed_chest_opens_it_though_a_weapon_lies_beside_it(float down)
    {
        var (ahead, right) = (_world.Player.Transform.Forward, _world.Player.Transform.Right);
        var chest = Feet + ahead * 1.8f;
        var point = new GameObject("spot").Copy(chest, _world.Player.Transform.Rotation * Turn.About(Vector3.UnitY, 180)).AddComponent<LootboxSpawnPoint>();
        point.spawnPointData = Resources.Asset<LootboxSpawnPointData>("RunChest")!;
        point.SpawnObject();
        var found = (WeaponRoguelikeLootObject)Lay(Resources.Asset<RoguelikeWeaponLootData>("RunWeaponLoot")!, 1.8f);
        found.InitDefaultWeapon(Resources.Asset<WeaponItemData>("Heavy_Pistol")!);
        (found.isMagnet, found.Transform.Position) = (false, chest + right);
        _world.Device.MoveMouse(new Vector2(0, -down));
        _world.Run(0.5f);
        GameGUIManager.Instance!.takeItemButton.button.onClick.Raise();
        _world.Run(0.6f);
        Assert.Equal("LootboxOpenWindow", string.Join(" ", AbstractDialog.all.Select(static window => window.GameObject.Name)));
    }

    /// <summary>It flies to him as he says yes in the ring that leads home.</summary>
    [Theory]
    [InlineData("RunArmorLoot")]
    [InlineData("RunMedkitLoot")]
    [InlineData("RunGrenadeLoot")]
    public void What_reaches_him_after_the_run_changes_nothing_at_home(string name)
    {
        var thing = Lay(Resources.Asset<RoguelikeAbstractLootData>(name)!, 3);
        RoguelikeManager.FinishMode();
        var home = Describe();
        _world.Run(2);
        Assert.True(Vector3.Distance(thing.Transform.Position, Feet) < 1.6f);
        Assert.Equal(home, Describe());

        static string Describe() =>
            $"{PlayerHealthController.Instance!.HP.Armor} {Inventory.Instance!.GetItemByItemID(MedkitItemData.FirstAidKit)!.GetCount()} {PlayerDataManager.Data.Items.GetItemFromSlot(Items.SharedSlot)}";
    }

    /// <param name="side">Degrees from its lock.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(180)]
    public void Who_walks_up_to_a_chest_can_open_it_and_stays_on_the_ground(float side)
    {
        var player = _world.Player.Transform;
        var spot = Resources.Prefab("runs/chest_spot")!.Copy(Feet + player.Forward * 2.6f, player.Rotation * Turn.About(Vector3.UnitY, 180 + side)).GetComponent<LootboxSpawnPoint>()!;
        spot.SpawnObject();
        _world.Run(0.1f);
        Assert.True(GameGUIManager.Instance!.showTakeItemButton);
        var height = player.Position.Y;
        _world.Device.Press(Key.W);
        _world.Run(0.6f);
        _world.Device.Release(Key.W);
        Assert.True(GameGUIManager.Instance.showTakeItemButton);
        Assert.Equal(height, player.Position.Y, 0.05f);
        var wall = new GameObject("wall").Copy(Vector3.Lerp(player.Position, spot.Transform.Position + Vector3.UnitY, 0.5f), Quaternion.Identity).AddComponent<BoxCollider>();
        wall.Size = new Vector3(0.1f, 3, 0.1f);
        _world.Run(0.1f);
        Assert.False(GameGUIManager.Instance.showTakeItemButton);
    }

    /// <summary>He has paid, and its usual places are behind him.</summary>
    /// <param name="isAtWall">Then those beside it are in the wall.</param>
    /// <param name="aside">Pixels of the mouse by which he looks past it meanwhile, before he looks back.</param>
    [Theory]
    [InlineData(false, 1.6f, 0)]
    [InlineData(true, 1.1f, 0)]
    [InlineData(false, 1.6f, 2000)]
    public void Who_stands_close_before_a_chest_sees_what_it_gives(bool isAtWall, float distance, float aside)
    {
        var eye = FP_CameraLook.Instance!.PlayerHead;
        var spot = Resources.Prefab("runs/chest_spot")!.Copy().GetComponent<LootboxSpawnPoint>()!;
        spot.Transform.Position = Feet + eye.Forward * distance;
        spot.Transform.LookAt(Feet);
        if (isAtWall)
            new GameObject("wall").Copy(spot.Transform.Point(new Vector3(0, 1.5f, -1)), spot.Transform.Rotation).AddComponent<BoxCollider>().Size = new Vector3(6, 3, 1);
        Look(aside);
        var places = Enumerable.Range(0, 3).Select(spot.PlaceGift).ToArray();
        Look(-aside);
        Assert.All(places, place => Assert.True(Camera.Main!.WorldToViewport(place + Vector3.UnitY * 0.6f) is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 }, $"{place}"));
        Assert.Equal(3, places.Distinct().Count());

        void Look(float pixels)
        {
            _world.Device.MoveMouse(new Vector2(pixels, 0));
            _world.Run(0.1f);
        }
    }

    /// <summary>On his way to the weapon he stepped into the ring home, and was asked whether he wanted to end his run.</summary>
    /// <param name="distance">Metres from which he looks at the chest.</param>
    /// <param name="x">Where the ring stands, seen from the chest.</param>
    /// <param name="isAtWall">Then there is little room for both gifts.</param>
    [Theory]
    [InlineData(1.1f, -4.4f, 1, false)]
    [InlineData(1.1f, 4.4f, 1, false)]
    [InlineData(5, 0.8f, 4.5f, false)]
    [InlineData(5, 0.8f, 4.5f, true)]
    public void What_a_chest_gives_lies_apart_and_away_from_a_ring(float distance, float x, float z, bool isAtWall)
    {
        var spot = Resources.Prefab("runs/chest_spot")!.Copy().GetComponent<LootboxSpawnPoint>()!;
        spot.Transform.Position = Feet + FP_CameraLook.Instance!.PlayerHead.Forward * distance;
        spot.Transform.LookAt(Feet);
        var ring = Resources.Prefab("runs/ring_home")!.Copy(spot.Transform.Point(new Vector3(x, 0, z)), Quaternion.Identity);
        if (isAtWall)
            new GameObject("wall").Copy(spot.Transform.Point(new Vector3(-1.6f, 1.5f, 0)), spot.Transform.Rotation).AddComponent<BoxCollider>().Size = new Vector3(0.2f, 3, 12);
        _world.Run(0.1f);
        var places = Enumerable.Range(0, 2).Select(spot.PlaceGift).ToArray();
        Assert.All(places, place => Assert.True(Vector3.Distance(place, ring.Transform.Position) >= 4));
        Assert.True(Vector3.Distance(places[0], places[1]) >= 0.7f);
    }

    /// <summary>One becomes his own, and one in another slot gets a new look.</summary>
    [Fact]
    public void A_found_weapon_stays_in_hand_whatever_happens_to_others()
    {
        var carbine = Resources.Asset<WeaponItemData>("Carbine")!;
        RoguelikeManager.SetWeapon(carbine, [], 0);
        RoguelikeManager.SetWeapon(Resources.Asset<WeaponItemData>("Magnum_Revolver")!, [], 0);
        Inventory.Instance!.AddItem(Resources.Asset<WeaponItemData>("Katana")!);
        AssertInHand();
        SkinManager.Instance!.SetSkin(carbine.itemID, 1);
        AssertInHand();
        Assert.Equal(1, WeaponItemsManager.Instance!.weaponSlots.Find(slot => slot.shortcutID == carbine.availableShortcut)!.currentSkinID);

        void AssertInHand()
        {
            _world.Run(0.5f);
            Assert.Equal("Magnum_Revolver", Assert.Single(WeaponItemsManager.Instance!.weaponSlots, static slot => slot.IsInHand).currentWeapon!.weaponData.name);
        }
    }

    [Fact]
    public void The_weapon_of_a_slot_is_left_behind_him_who_gets_another()
    {
        var old = RoguelikeManager.Items.GetWeaponBySlot(1)!;
        var weapon = Resources.Asset<WeaponItemData>("Heavy_Pistol")!;
        RoguelikeManager.UpdateWeapon(weapon);
        _world.Run(0.5f);
        var left = Assert.Single(AbstractWeaponLootObject.Weapons);
        Assert.Equal((old, weapon.itemID), (left.Weapon, RoguelikeManager.Items.GetWeaponBySlot(1)!.ID));
        Assert.Equal(-2, Vector3.Dot(left.Transform.Position - Feet, _world.Player.Transform.Forward), 0.1f);
    }

    [Theory]
    [InlineData(30, 60, 5, 25, 60)]
    [InlineData(30, 60, 30, 0, 60)]
    [InlineData(30, 60, 40, 0, 50)]
    [InlineData(30, 60, 90, 0, 0)]
    [InlineData(30, 60, 91, 30, 60)]
    public void Saved_coins_are_paid_before_those_of_the_run(int saved, int earned, int price, int savedAfter, int earnedAfter)
    {
        (PlayerDataManager.Data.RoguelikeData.RCoin, Won.battleRCoinEarned) = (saved, earned);
        PlayerLocalDataController.Instance.SharedPlayerCoinTemp.Value = saved + earned;
        Assert.Equal(price <= saved + earned, SharedPurse.Pay(price));
        Assert.Equal((savedAfter, earnedAfter, savedAfter + earnedAfter), (PlayerDataManager.Data.RoguelikeData.RCoin, Won.battleRCoinEarned, SharedPurse.Coins));
    }

    /// <summary>Each drop of a rare table keeps those behind it from counting.</summary>
    [Fact]
    public void Nobody_is_starved_of_cartridges()
    {
        var tables = RoguelikeManager.Instance!.lootData;
        var drops = tables.ToDictionary(static table => table, static _ => 0);
        var (since, longest) = (0, 0);
        for (var kill = 0; kill < 10_000; kill++)
        {
            since++;
            if (RoguelikeManager.FindDueLoot() is not { } due)
                continue;
            drops[due]++;
            if (due.name != "AmmoDrops")
                continue;
            longest = Math.Max(longest, since);
            since = 0;
        }
        Assert.InRange(longest, 6, 12);
        Assert.InRange(drops[tables.Find(static table => table.name == "AmmoDrops")!], 1400, 1700);
        Assert.All(drops.Values, static count => Assert.True(count > 100));
    }

    private void Take()
    {
        _world.Run(0.2f);
        GameGUIManager.Instance!.takeItemButton.button.onClick.Raise();
        _world.Run(0.6f);
        GameObject.FindFirst<SelectionWeaponWindow>()!.theirsTakeButton.Click();
        _world.Run(0.2f);
    }

    private static int Count(string name) => name switch
    {
        "RunArmorLoot" => (int)PlayerHealthController.Instance!.HP.Armor,
        "RunMedkitLoot" => RoguelikeManager.Items.GetCount(MedkitItemData.FirstAidKit),
        "RunCoinLoot" or "BossCoinLoot" => Won.battleRCoinEarned,
        "RunPortalLoot" => PlayerDataManager.Data.Portals,
        "RunGrenadeLoot" => RoguelikeManager.Items.GetWeaponBySlot(Items.SharedSlot) is { } grenades ? grenades.AmmoInMag + grenades.AmmoInPack : 0,
        _ => 0,
    };

    private RoguelikeLoot Lay(RoguelikeAbstractLootData kind, float distance)
    {
        var place = _world.Player.Transform.Position + FP_CameraLook.Instance!.PlayerHead.Forward * distance - Vector3.UnitY;
        var thing = (RoguelikeLoot)PoolManager.Spawn(kind.nameLoot, place, Quaternion.Identity)!;
        thing.Init(kind, null);
        return thing;
    }
}
