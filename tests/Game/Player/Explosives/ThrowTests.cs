using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Tests.Player.Weapons;

namespace Tests.Player.Explosives;

public sealed class ThrowTests
{
    private const string Grenade = "Round_Hand_Grenade";

    /// <summary>Where a level throw first touches the ground, and that it does so at any frame rate.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_level_throw_lands_eight_metres_away(int frameRate)
    {
        using var lane = new Lane();
        var thrower = (ThrowingWeapon)lane.Take(Grenade);
        lane.Device.Press(Key.MouseLeft);
        lane.Host.Run(0.2f, frameRate);
        lane.Device.Release(Key.MouseLeft);
        lane.Host.RunUntil(() => Flying is not null, 1, frameRate);
        Assert.Equal(2, thrower.GetCount());
        var grenade = Flying!;
        var (start, floor) = (PlayerHealthController.Instance!.Transform.Position, grenade.Transform.Position.Y - 1.5f);
        lane.Host.RunUntil(() => grenade.Transform.Position.Y < floor + 0.1f, 2, frameRate);
        Assert.InRange(grenade.Transform.Position.Z - start.Z, 7, 9);
        lane.Host.RunUntil(() => !grenade.Exists(), 3.1f, frameRate);
    }

    /// <summary>He stood in the crowd with the grenade in his hand, and had to click again.</summary>
    [Fact]
    public void Who_clicks_while_he_takes_a_grenade_in_hand_throws_one()
    {
        using var lane = new Lane();
        var thrower = (ThrowingWeapon)lane.Take(Grenade);
        thrower.GameObject.SetActive(false);
        thrower.GameObject.SetActive(true);
        lane.Run(0.3f);
        lane.Press(Key.MouseLeft, 0.05f);
        lane.Run(3);
        Assert.Equal(2, thrower.GetCount());
    }

    [Fact]
    public void Nobody_throws_or_fires_through_the_wall_he_stands_at()
    {
        using var lane = new Lane();
        foreach (var weapon in new[] { Grenade, "Rocket_Launcher" })
        {
            lane.Take(weapon);
            lane.Wall(0.55f);
            lane.Device.Press(Key.MouseLeft);
            for (var frame = 0; frame < 60; frame++)
            {
                lane.Run(1 / 60f);
                foreach (var flying in GameObject.FindAll<FlyingExplosive>())
                    Assert.True(flying.Transform.Position.Z < PlayerHealthController.Instance!.Transform.Position.Z + 0.6f, weapon);
            }
            lane.Device.Release(Key.MouseLeft);
            lane.Run(4);
        }
    }

    /// <summary>When another weapon is taken after the click, and what is left then.</summary>
    [Theory]
    [InlineData(0.2f, 3, 3)] // the pin is out, but nothing has flown
    [InlineData(0.6f, 3, 2)]
    [InlineData(0.6f, 1, 0)]
    public void A_throw_that_is_broken_off_costs_nothing_and_the_next_one_works(float after, int before, int left)
    {
        using var lane = new Lane();
        lane.Take("Carbine");
        var thrower = (ThrowingWeapon)lane.Take(Grenade);
        (thrower.currentAmmoInMag, thrower.currentAmmoInPack) = (1, before - 1);
        lane.Press(Key.MouseLeft, after);
        lane.Press(Key.Digit2, 0.05f);
        lane.Run(0.5f);
        Assert.Equal((left, false), (thrower.GetCount(), thrower.IsThrowing));
        Assert.Equal(left, PlayerDataManager.Data.Items.GetCurrentAmmoInMag(thrower.itemData.itemID) + PlayerDataManager.Data.Items.GetCurrentAmmoInPack(thrower.itemData.itemID));
        lane.Press(Key.Digit7, 0.05f);
        lane.Run(1);
        Assert.Equal(left > 0, thrower.weaponComponents.currentMeshes[0].Enabled);
        lane.Press(Key.MouseLeft, 0.6f);
        Assert.Equal(Math.Max(0, left - 1), thrower.GetCount());
    }

    /// <summary>He stood among the dead with an empty fist.</summary>
    [Theory]
    [InlineData(2, Grenade)]
    [InlineData(1, "Carbine")]
    public void Who_has_thrown_his_last_holds_his_gun_again(int count, string inHand)
    {
        using var lane = new Lane();
        lane.Take("Carbine");
        var thrower = (ThrowingWeapon)lane.Take(Grenade);
        (thrower.currentAmmoInMag, thrower.currentAmmoInPack) = (1, count - 1);
        lane.Press(Key.MouseLeft, 0.1f);
        lane.Run(3);
        Assert.Equal(inHand, lane.Weapon.weaponData.name);
        lane.Press(Key.Digit7, 0.05f);
        lane.Run(0.5f);
        Assert.Equal(inHand, lane.Weapon.weaponData.name);
    }

    [Fact]
    public void A_grenade_scatters_others_to_all_sides_which_scatter_none()
    {
        using var lane = new Lane();
        GameplayManager.Abilities.Add(new ClusterGrenadesBonus { value = 4, minimumForce = 180, maximumForce = 180 });
        var place = PlayerHealthController.Instance!.Transform.Position + new Vector3(0, 0, 14);
        Surroundings.Put("weapons/explosives/Round", place).GetComponent<GrenadeScript>()!.Explosion();
        lane.Run(0.8f);
        var sides = GameObject.FindAll<GrenadeScript>().Select(small => small.Transform.Position - place).ToArray();
        Assert.Equal(4, sides.Length);
        Assert.All(sides, side => Assert.InRange(new Vector2(side.X, side.Z).Length(), 1.5f, 4));
        Assert.Equal(4, sides.Select(side => (side.X > 0.5f, side.X < -0.5f, side.Z > 0.5f)).Distinct().Count());
        lane.Run(0.5f);
        Assert.Empty(GameObject.FindAll<GrenadeScript>());
    }

    /// <summary>On the farm every ninth throw goes over the fence. The grass there carries nothing.</summary>
    [Fact]
    public void What_flies_out_of_the_level_bursts_where_one_sees_the_ground()
    {
        using var lane = new Lane();
        Surroundings.Put("weapons/explosives/Round", new Vector3(400, 1.5f, 0));
        lane.Run(5.2f);
        Assert.InRange(Assert.Single(GameObject.FindAll<ExplosionScript>()).Transform.Position.Y, -0.3f, 0);
        Assert.Null(Flying);
    }

    /// <summary>Where a trench's floor ends at its wall, there may be none right below the grenade. It burst up on the field.</summary>
    [Fact]
    public void What_lies_at_the_edge_of_a_pit_bursts_there()
    {
        using var lane = new Lane();
        var place = new Vector3(400, -3, 0);
        new GameObject("floor").Copy(place - new Vector3(0.53f, 0.55f, 0), Quaternion.Identity).AddComponent<BoxCollider>();
        Surroundings.Put("weapons/explosives/Round", place).GetComponent<RigidBody>()!.IsKinematic = true;
        lane.Run(5.2f);
        Assert.InRange(Assert.Single(GameObject.FindAll<ExplosionScript>()).Transform.Position.Y, -3.1f, -2.9f);
    }

    [Fact]
    public void A_grenade_comes_back_to_who_has_the_perk_for_it()
    {
        using var lane = new Lane();
        var kind = Resources.Asset<RoguelikeGrenadeLootData>("RunGrenadeLoot")!;
        Resources.Asset<PoolObjectData>(kind.nameLoot)!.AddPoolObject();
        GameplayManager.Abilities.Add(new BoomerangBonus { value = 100, grenadeLootData = kind });
        var place = PlayerHealthController.Instance!.Transform.Position + new Vector3(0, 0, 14);
        Surroundings.Put("weapons/explosives/Round", place).GetComponent<GrenadeScript>()!.Explosion();
        lane.Run(0.1f);
        Assert.Single(GameObject.FindAll<AbstractWeaponLootObject>());
    }

    private static GrenadeScript? Flying => GameObject.FindFirst<GrenadeScript>();
}
