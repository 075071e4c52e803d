using Engine.Content;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Tests.Units;

/// <summary>All kinds that the game has. A new one is tried here by existing.</summary>
public sealed class RosterTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public static TheoryData<string> Kinds =>
        new(Directory.EnumerateFiles(Path.Combine(GameContent.Folder, "data", "Units"), "*.config.xml", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).Order()!);

    public void Dispose() => _yard.Dispose();

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Each_kind_hurts_dies_and_comes_again(string kind)
    {
        var unit = _yard.Build(kind);
        var brought = new List<(bool Harm, int Children)>();
        for (var life = 0; life < 2; life++)
        {
            if (!unit.Exists())
                unit = _yard.Build(kind); // some take their body with them
            _yard.Player.SetHealth(100);
            _yard.Player.Transform.Position = new Vector3(0, 1.1f, 0);
            unit.Activate(new Vector3(0, 0, Math.Max(8, unit.unitData.agent.stopDistanceFromPlayer)), Turn.FromAngles(0, 180, 0), true);
            _yard.Run(0.1f);
            Assert.Equal((true, unit.healthController.MaxHealth), (unit.Alive, unit.healthController.CurrentHealth));
            _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 20);
            var harms = _yard.Player.HP.Health < 100;
            _yard.Player.Transform.Position = new Vector3(0, 1.1f, -12);
            _yard.Run(4);
            brought.Add((harms, Unit.all.Count(static other => other.GetComponent<BornUnit>() is not null)));

            var isFree = false;
            unit.onCanUsedAgain.Add(Free);
            if (unit.Alive)
                unit.healthController.Kill(null);
            _yard.Host.RunUntil(() => isFree || !unit.Exists() || !unit.scriptRoot.IsActive, atMost: 12);
            unit.onCanUsedAgain.Remove(Free);
            if (unit.Exists())
                unit.Deactivate();
            _yard.Run(0.1f);

            void Free() => isFree = true;
        }
        Assert.Equal(brought[0], brought[1]);
    }

    /// <summary>He stays where he sees the player, so somebody who walks up to him must not find a post.</summary>
    [Theory]
    [InlineData("SPITTER.config", 2.1f)]
    [InlineData("SPITTER.config", 3.5f)]
    [InlineData("GUNNER.config", 2.3f)]
    [InlineData("MORTAR.config", 5f)]
    public void Who_fights_from_afar_fights_up_close_too(string kind, float distance)
    {
        _yard.Spawn(kind, distance);
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    /// <summary>What one bumps into, in metres.</summary>
    [Theory]
    [InlineData("WALKER.config", 1.9f, 0.4f)]
    [InlineData("CRAWLER.config", 0.8f, 0.4f)]
    [InlineData("HOUND.config", 1.1f, 0.4f)]
    [InlineData("BOSS_BRUTE.config", 2.7f, 0.7f)]
    public void Each_stands_about_as_high_and_wide_as_he_looks(string kind, float height, float radius)
    {
        var frame = _yard.Build(kind).scriptRoot.GetComponent<CapsuleCollider>()!;
        Assert.InRange(frame.Height, height - 0.15f, height + 0.15f);
        Assert.Equal(radius, frame.Radius);
    }

    /// <summary>What a shot from there meets first, before he was hit and after.</summary>
    [Theory]
    [InlineData("spine", 0, "Enemy Armor Enemy Armor")]
    [InlineData("skull", 0, "EnemyHead Enemy Armor")]
    [InlineData("spine", 12, "Enemy Enemy")]
    public void A_car_door_stops_shots_from_ahead_and_goes_up_when_he_was_hit(string aim, float from, string expected)
    {
        var riot = _yard.Spawn("RIOT.config", 6);
        _yard.Run(0.3f);
        var before = Shoot();
        riot.damageable.ApplyDamage(new DamageImpact { damageValue = 10 });
        _yard.Run(0.9f);
        Assert.Equal(expected, $"{before} {Shoot()}");

        string Shoot()
        {
            var eye = new Vector3(0, 1.65f, from);
            var way = riot.skinController.skin!.Transform.FindBelow(aim)!.Position - eye;
            return Physics.Ray(eye, way, out var hit, 20, LayerMask.Of("IgnoreBullet")) ? hit.GameObject.Tag : "nothing";
        }
    }

    [Fact]
    public void Who_is_shot_behind_her_veil_falls_in_full_sight()
    {
        var stalker = _yard.Spawn("STALKER.config", 9);
        var veil = stalker.scriptRoot.GetComponent<SkinStealth>()!;
        _yard.Host.RunUntil(() => veil.State == SkinStealth.StealthState.Invisible, atMost: 8);
        _yard.Run(0.1f);
        var body = stalker.GetComponentBelow<FigureRenderer>()!;
        Assert.Equal(0, body.Material!.GetNumber("_Fade"));
        stalker.damageable.ApplyDamage(new DamageImpact { damageValue = 500 });
        _yard.Run(0.1f);
        Assert.Equal(1, body.Material!.GetNumber("_Fade"));
    }

    [Fact]
    public void Acid_hangs_over_an_edge_to_the_ground_and_ends_where_that_is_too_deep()
    {
        var step = new GameObject("step").Copy(new Vector3(20, 0.5f, 0), Quaternion.Identity);
        step.AddComponent<BoxCollider>().Size = new Vector3(4, 1, 9);
        var pool = Resources.Prefab("units/zones/BloaterBurst")!.Copy(new Vector3(22, 2, 0), Quaternion.Identity);
        _yard.Run(0.1f);
        var heights = pool.GetComponentBelow<SpriteRenderer>()!.Relief!;
        Assert.Equal((0, -1), (MathF.Round(heights.Max()), MathF.Round(heights.Min())));
        pool.Transform.Position = new Vector3(22, 5, 0);
        _yard.Run(0.1f);
        Assert.All(heights, static height => Assert.Equal(float.NaN, height));
    }

    [Fact]
    public void A_bloater_takes_his_own_along_and_leaves_acid_for_a_while()
    {
        var bloater = _yard.Spawn("BLOATER.config", 2.2f);
        var (near, far) = (_yard.Build("WALKER.config"), _yard.Build("WALKER.config"));
        near.Activate(new Vector3(2, 0, 3), Quaternion.Identity, false);
        far.Activate(new Vector3(0, 0, 7), Quaternion.Identity, false);
        _yard.Run(0.02f);
        bloater.healthController.Kill(null);
        Assert.Equal((90, 40, 100), (_yard.Player.HP.Health, near.healthController.CurrentHealth, far.healthController.CurrentHealth));

        near.Deactivate();
        far.Deactivate();
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, 2.2f);
        _yard.Run(6);
        var left = _yard.Player.HP.Health;
        Assert.InRange(left, 50, 75);
        _yard.Run(2);
        Assert.Equal(left, _yard.Player.HP.Health);
    }
}
