using Engine.Animation;
using Engine.Content;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Player;

namespace Tests.Level;

public sealed class SecretTests : IDisposable
{
    private static readonly DateTime Noon = new(2030, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly PlayerYard _yard = new();
    private GameObject? _room;

    public SecretTests()
    {
        InternetChecker.isDateTimeSyncronized = true;
        Device.UtcNow = Noon;
        new GameObject("secrets").Copy().AddComponent<SecretsManager>().secretLootDataList = [Resources.Asset<SecretLootData>("Farm_Secret")!];
        foreach (var item in Resources.Asset<SecretLootData>("Farm_Secret")!.lootItems)
            Resources.Asset<PoolObjectData>(item.lootPrefabName)!.AddPoolObject();
        _yard.Run(0.1f);
    }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private LootZone Zone => _room!.GetComponentBelow<LootZone>()!;

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_room_is_opened_once_and_full_again_after_six_hours()
    {
        Assert.Equal(4, Visit().Count);
        Visit().ForEach(static thing => thing.PickUp());
        Assert.Empty(Lying());

        Device.UtcNow = Noon.AddHours(5).AddMinutes(59);
        Assert.Empty(Visit());
        Assert.InRange(Zone.timerSeconds, 1, 90);
        Device.UtcNow = Noon.AddHours(6).AddSeconds(20);
        _yard.Run(8);
        Assert.Equal(4, Lying().Count);
    }

    [Fact]
    public void The_key_is_offered_to_who_sees_the_lever()
    {
        Enter();
        var lever = _room!.GetComponentBelow<SecretsTrigger>()!;
        Assert.True(IsOfferedAt(-0.9f));
        Assert.False(IsOfferedAt(0.9f));
        Assert.True(IsOfferedAt(0.1f)); // some have no post in his way
        Assert.True(IsOfferedAt(-2.2f)); // he wonders what it is
        Assert.False(IsOfferedAt(-2.2f, beside: 1.2f));
        Assert.False(IsOfferedAt(-3.5f));

        bool IsOfferedAt(float beyond, float beside = 0)
        {
            _yard.Body.Transform.Position = lever.Transform.Position + _yard.Body.Transform.Forward * beyond + _yard.Body.Transform.Right * beside + Vector3.UnitY;
            _yard.Run(0.2f);
            return lever.playerInside;
        }
    }

    [Fact]
    public void Who_leaves_things_behind_is_led_back_to_them()
    {
        var hand = new GameObject("hand").Copy().AddComponent<OffScreenIndicator>();
        hand.styles = [new IndicatorStyle()];
        hand.Enabled = false; // it is asked, not drawn
        Visit();
        Assert.True(IsLed());
        Lying()[0].PickUp();
        Assert.True(IsLed());
        Stand(Zone.Transform.Position - Vector3.UnitX * 2.3f);
        Assert.False(IsLed());
        Stand(Zone.Transform.Position - Vector3.UnitX * 9);
        Assert.True(IsLed());
        Lying().ForEach(static thing => thing.PickUp());
        Assert.False(IsLed());

        bool IsLed()
        {
            _yard.Run(0.1f);
            return hand.Targets.Any();
        }

        void Stand(Vector3 place) => _yard.Body.Transform.Position = place;
    }

    /// <summary>Two medkits came to him on the porch before he had found the way in.</summary>
    [Fact]
    public void Nothing_comes_through_the_wall_of_the_room()
    {
        Enter();
        _room!.Transform.Position -= Vector3.UnitX * 26; // where there is ground
        var wall = new GameObject("wall").Copy(Zone.Transform.Position - Vector3.UnitX * 1.2f, Quaternion.Identity);
        wall.AddComponent<BoxCollider>().Size = new Vector3(0.2f, 6, 12);
        _room.GetComponentBelow<SecretsTrigger>()!.OnSecretButtonClicked();
        _yard.Body.Transform.Position = wall.Transform.Position - Vector3.UnitX * 0.6f + Vector3.UnitY;
        _yard.Body.Transform.Rotation = Turn.Towards(Vector3.UnitX);
        _yard.Run(10);
        Assert.Equal(4, Lying().Count);
        _yard.Body.Transform.Position = Zone.Transform.Position + Vector3.UnitY;
        _yard.Run(3);
        Assert.Empty(Lying());
    }

    [Fact]
    public void A_clock_that_was_years_ahead_doesnt_lock_a_room()
    {
        Device.UtcNow = Noon.AddYears(3);
        Visit().ForEach(static thing => thing.PickUp());
        Device.UtcNow = Noon;
        Assert.Empty(Visit());
        Device.UtcNow = Noon.AddHours(7);
        Assert.Equal(4, Visit().Count);
    }

    [Fact]
    public void The_lamp_calls_when_a_known_room_is_full_again()
    {
        Enter();
        Assert.False(IsLit);
        Visit()[0].PickUp();
        _yard.Run(1.1f);
        Assert.False(IsLit);
        Device.UtcNow = Noon.AddHours(7);
        _yard.Run(0.5f);
        Enter();
        Assert.True(IsLit);
        Visit();
        Assert.False(IsLit);
    }

    [Theory]
    [InlineData("1", false)] // a date of long ago
    [InlineData("a text", false)]
    [InlineData("", true)] // nobody knows the right time
    public void What_is_stored_decides_about_the_wait(string stored, bool isClockUnknown)
    {
        InternetChecker.isDateTimeSyncronized = !isClockUnknown;
        Store.SetSecretLootLastTime(1010, stored);
        Assert.Equal(4, Visit().Count);
        Lying()[0].PickUp();
        _yard.Run(0.1f);
        Assert.False(Zone.IsSecretsReady());
        Assert.Equal(3, Lying().Count);
    }

    [Theory]
    [InlineData(12, "05-04 18:00")]
    [InlineData(2, "05-04 10:00")] // not at night
    [InlineData(15, "05-05 10:00")]
    public void He_is_told_by_day_when_the_room_is_full(int hour, string told)
    {
        Visit();
        Device.UtcNow = new DateTime(2030, 5, 4, hour, 0, 0, DateTimeKind.Local).ToUniversalTime();
        Lying()[0].PickUp();
        Assert.Equal(told, Store.SecretRoomNotificationLastDate.Value.ToLocalTime().ToString("MM-dd HH:mm"));
    }

    [Fact]
    public void One_piece_of_the_skin_lies_there_while_it_is_incomplete()
    {
        var skins = new GameObject("skins").Copy().AddComponent<SkinManager>();
        skins.hardcodedSkins = Resources.Asset<ItemLootGroupData>("FirstSkins");
        _yard.Run(0.2f);
        skins.GenerateWeaponLootSkin();
        _yard.Run(0.2f);
        var data = Resources.Asset<SecretLootData>("Farm_Secret")!;
        for (var visit = 0; visit < 3; visit++)
        {
            var draw = new SecretLootDraw(data, 3);
            Assert.Equal([true, false, false, false], Enumerable.Range(0, 4).Select(_ => draw.Next()!.Gives<WeaponLoot>()));
        }
        GameplayManager.Instance!.levelResultData.battleSkinCollected = 50;
        var rest = new SecretLootDraw(data, 0);
        Assert.Equal(4, Enumerable.Range(0, 9).Select(_ => rest.Next()).OfType<LootPrefabsAndChance>().Distinct().Count());
    }

    /// <summary>Four lay there for a skin of three: he was told of three, and his trophies counted four.</summary>
    [Fact]
    public void The_first_room_holds_as_many_pieces_as_the_skin_has()
    {
        var skins = new GameObject("skins").Copy().AddComponent<SkinManager>();
        skins.hardcodedSkins = Resources.Asset<ItemLootGroupData>("FirstSkins");
        PlayerDataManager.Data.Tutorial.SecretTutorialCompleted = false;
        var lessons = TutorialManager.Instance.OrNone() ?? new GameObject("lessons").Copy().AddComponent<TutorialManager>();
        _yard.Run(0.5f);
        lessons.StartTutorial<SecretTutorial>(SecretTutorial.Short);
        skins.GenerateWeaponLootSkin();
        _yard.Run(0.2f);
        var draw = new SecretLootDraw(Resources.Asset<SecretLootData>("Farm_Secret")!, 3);
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => draw.Next()!.Gives<WeaponLoot>()));

        for (var piece = 3; piece > 0; piece--) // from a boss, or in a room that he has opened before
        {
            Assert.Equal((piece, true), (skins.GetPiecesToFind(), skins.CanSpawnGeneratedWeaponLootSkin()));
            Resources.Asset<PoolObjectData>("WeaponLootMagnet")!.Spawn(new Vector3(0, 0, 40 + piece), Quaternion.Identity);
        }
        Assert.Equal((false, false), (skins.CanSpawnGeneratedWeaponLootSkin(), skins.IsGeneratedSkinCompleted()));
    }

    private bool IsLit => _room!.GetComponentBelow<SecretLootOnBaseAlarm>()!.GameObject.GetComponentBelow<Animator>()!.GetBool("IsLight");

    private void Enter()
    {
        if (_room.Exists())
            Component.Destroy(_room);
        PoolManager.DespawnAll();
        _room = Resources.Prefab("secret")!.Copy(Vector3.Zero, Quaternion.Identity);
        _yard.Run(1.1f);
    }

    /// <summary>Comes anew, presses twice and waits for all that appears.</summary>
    private List<AbstractLoot> Visit()
    {
        Enter();
        var lever = _room!.GetComponentBelow<SecretsTrigger>()!;
        lever.OnSecretButtonClicked();
        lever.OnSecretButtonClicked();
        _yard.Run(8);
        return Lying();
    }

    private static List<AbstractLoot> Lying() => GameObject.FindAllWithHidden<AbstractLoot>().FindAll(static thing => thing.GameObject.IsActive);
}
