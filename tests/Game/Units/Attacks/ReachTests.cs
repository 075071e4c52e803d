using Engine.Content;
using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Tests.Units;

/// <summary>Where attacks go and whom they reach, in numbers.</summary>
public sealed class ReachTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    /// <summary>Degrees off the way to the target.</summary>
    [Theory]
    [InlineData(1, "0")]
    [InlineData(2, "-90 0")]
    [InlineData(3, "-45 0 45")]
    [InlineData(4, "-30 0 30 60")]
    public void A_fan_opens_to_both_sides(int count, string expected)
    {
        var unit = _yard.Spawn("TRIAL_FANNER.config", 8);
        var fan = (ThrowingObjectSpecial)unit.equipmentController.SelectEquipment("TRIAL_FAN")!;
        fan.Cut();
        fan.weaponConfig.fireQueue = count;
        fan.SetTargetPos(fan.emitter.Position + new Vector3(0, 0, -5));
        fan.Use();
        unit.animationController.Get();
        unit.animationController.Hit();
        var flying = PoolManager.Instance!.poolObjects.SelectMany(pool => pool.spawnedObjects).Where(item => item is Bullet { IsActive: true });
        Assert.Equal(expected, string.Join(' ', flying.Select(bullet => -MathF.Round(MathF.Atan2(bullet.Transform.Forward.X, -bullet.Transform.Forward.Z) * Turn.ToDegrees) + 0)));
    }

    /// <summary>Angle, reach and turn of each wall, for a fan of 40 that reaches 9 m.</summary>
    [Theory]
    [InlineData(1, "40/9/0")]
    [InlineData(3, "0.8/6/-20.4 20/9/0 0.8/6/20.4")]
    [InlineData(5, "0.5/6/-20.3 0.5/6/-20.3 20/9/0 0.5/6/20.3 0.5/6/20.3")]
    public void Walls_stand_on_both_sides_of_the_middle(int count, string expected) =>
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, count).Select(place => AOEWave.Wall(place, count, 40, 9)).Select(wall => FormattableString.Invariant($"{wall.WallAngle:0.#}/{wall.Reach:0.#}/{wall.Offset:0.#}"))));

    [Fact]
    public void A_launcher_fires_from_its_points_in_turn()
    {
        var unit = _yard.Spawn("TRIAL_ROCKETEER.config", 13);
        var launcher = (Launcher)unit.equipmentController.SelectEquipment("TRIAL_ROCKET")!;
        launcher.Cut();
        var points = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            launcher.Use();
            points.Add(launcher.placement);
        }
        Assert.Equal([points[2], points[3]], points[..2]);
        Assert.Equal(["LEFT_HAND", "RIGHT_HAND"], points[..2].Order());
    }

    [Theory]
    [InlineData(25)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_rocket_climbs_as_high_at_every_frame_rate(int rate)
    {
        _yard.Spawn("TRIAL_ROCKETEER.config", 13);
        var top = 0f;
        for (var frame = 0; frame < 5 * rate; frame++)
        {
            _yard.Host.Frame(1f / rate);
            top = Math.Max(top, GameObject.FindFirst<Projectile>()?.Transform.Position.Y ?? 0);
        }
        Assert.InRange(top, 2.15f, 2.4f);
    }

    /// <summary>The smallest ring counts; the counter in the player's ear rises towards the middle. Through a ceiling it hurts nobody, but who looks down from an edge sees him.</summary>
    [Theory]
    [InlineData(1.2f, 10, 60)]
    [InlineData(2.2f, 5, 27)]
    [InlineData(4, 0, 0)]
    [InlineData(1.2f, 0, 60, 3f)]
    [InlineData(1.2f, 5, 60, 0.7f)]
    public void Radiation_is_stronger_inside(float distance, float damage, float percent, float? edgeOfFloorAbove = null)
    {
        var unit = _yard.Spawn("TRIAL_HOT.config", distance);
        if (edgeOfFloorAbove is { } edge)
        {
            var floor = new GameObject("floor");
            floor.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(6, 0.1f, 6);
            floor.Copy(new Vector3(0, 2, edge - 3), Quaternion.Identity);
            _yard.Player.Transform.Position = new Vector3(0, 3.15f, 0);
        }
        var aura = unit.scriptRoot.GetComponent<DeadlyAura>()!;
        _yard.Player.SetHealth(100);
        aura.DoAttack();
        Assert.Equal(100 - damage, _yard.Player.HP.Health);
        Assert.InRange(aura.IntensityAt(distance), percent - 1, percent + 1);
    }

    /// <summary>His own kind is torn, the player suffers what the bomb says, and whoever stands far off nothing.</summary>
    [Fact]
    public void A_bomb_hurts_all_in_its_ring_but_who_carries_it()
    {
        var bomber = _yard.Spawn("BOMBER.config", 2);
        var (near, far) = (_yard.Build("ARMORED.config"), _yard.Build("ARMORED.config"));
        near.Activate(new Vector3(2, 0, 2), Quaternion.Identity, false);
        far.Activate(new Vector3(0, 0, 7), Quaternion.Identity, false);
        _yard.Run(0.02f);
        var bomb = (Bomb)bomber.equipmentController.SelectEquipment("BOMBER_CHARGE")!;
        bomb.Use();
        _yard.Run(1.25f);
        Assert.Equal((65, false, true, true), (_yard.Player.HP.Health, near.Alive, far.Alive, bomber.Alive));
    }

    /// <summary>An attack without reach, speed or time is over, and the unit attacks again.</summary>
    [Theory]
    [InlineData("TRIAL_RINGER.config", 4)]
    [InlineData("TRIAL_WALLER.config", 9)]
    [InlineData("TRIAL_SURGER.config", 9)]
    [InlineData("TRIAL_QUAKER.config", 3)]
    [InlineData("TRIAL_THROWER.config", 11)]
    public void Numbers_of_nothing_end_an_attack(string data, float distance)
    {
        var unit = _yard.Spawn(data, distance);
        var attack = unit.unitAI._attackSkills[0];
        var numbers = ((UniUnit.Weapon)unit.equipmentController.GetEquipment(attack.equipmentName)!).weaponConfig;
        (numbers.damageRadius, numbers.force, numbers.bulletSpeed, numbers.durationSeconds) = (0, 0, 0, 0);
        _yard.Host.RunUntil(() => !attack.isAttackNow, atMost: 12);
        _yard.Host.RunUntil(() => attack.isAttackNow, atMost: 9);
    }

    /// <summary>What a missile doesn't find ends its attack, and is told once.</summary>
    [Fact]
    public void Without_its_missile_a_throw_ends()
    {
        var unit = _yard.Spawn("TRIAL_THROWER.config", 11);
        var attack = unit.scriptRoot.GetComponent<Throw>()!;
        ((ThrowingObject)unit.equipmentController.GetEquipment("TRIAL_SPIKE")!).weaponConfig.bulletPrefab = null;
        attack.DeactivateSkill();
        _yard.Host.RunUntil(() => attack.isAttackNow, atMost: 6);
        _yard.Host.RunUntil(() => !attack.isAttackNow, atMost: 4);
    }
}
