using Engine.Navigation;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

public sealed class HuntTests : IDisposable
{
    private readonly UnitYard _yard = new();
    private readonly NavigationPath _path = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_walker_comes_round_the_corner_and_stops_before_its_target()
    {
        var unit = _yard.Spawn(new Vector3(9, 0, 0));
        _yard.RunUntil(() => Vector3.Distance(unit.Transform.Position, _yard.Target.Transform.Position) < 2.05f, atMost: 12);
        _yard.Run(2);
        var way = (_yard.Target.Transform.Position - unit.Transform.Position) with { Y = 0 };
        Assert.InRange(way.Length(), 1.3f, 1.8f);
        Assert.True(Vector3.Dot(unit.Transform.Forward, Vector3.Normalize(way)) > 0.95f);
        Assert.Equal(AIState.Chase, unit.unitState.aiState);
    }

    [Theory]
    [InlineData(0.5f, "WALKER.config")]
    [InlineData(1.7f, "WALKER.config")]
    [InlineData(1.7f, "BOSS_BRUTE.config")]
    public void Who_stands_on_something_is_struck_all_the_same(float height, string kind)
    {
        var crate = Block(new Vector3(0, height / 2, 4), new Vector3(2.2f, height, 2.2f));
        crate.AddComponent<BoxCollider>();
        crate.AddComponent<NavigationObstacle>();
        _yard.Target.Transform.Position += new Vector3(0, height, 0);
        _yard.Spawn(new Vector3(0, 0, 9), kind);
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    [Fact]
    public void A_boss_stays_before_who_steps_to_and_fro_on_a_crate()
    {
        var crate = Block(new Vector3(0, 0.5f, 4), new Vector3(1.4f, 1, 1.4f));
        crate.AddComponent<BoxCollider>();
        crate.AddComponent<NavigationObstacle>();
        _yard.Target.Transform.Position += Vector3.UnitY;
        var boss = _yard.Spawn(new Vector3(4, 0, 11), "BOSS_BRUTE.config");
        _yard.Run(5);
        var place = boss.Transform.Position;
        for (var step = 0; step < 20; step++)
        {
            _yard.Player.HP.Health = 100;
            _yard.Target.Transform.Position = new Vector3(step % 2 == 0 ? 0.5f : -0.5f, 2.05f, 4);
            _yard.Run(0.5f);
            Assert.InRange(Vector3.Distance(place, boss.Transform.Position), 0, 1);
        }
    }

    /// <summary>A runner stood between two stones of the forest for half a minute, the last of his wave.</summary>
    [Theory]
    [InlineData(1.3f)] // he can't take a step
    [InlineData(3)]
    public void Who_was_pushed_onto_a_scrap_of_ground_steps_off_it(float width)
    {
        foreach (var side in (float[])[-width / 2, width / 2])
        {
            Block(new Vector3(side, 0, 9), new Vector3(0.2f, 2, width + 0.2f)).AddComponent<NavigationObstacle>();
            Block(new Vector3(0, 0, 9 + side), new Vector3(width + 0.2f, 2, 0.2f)).AddComponent<NavigationObstacle>();
        }
        var unit = _yard.Spawn(new Vector3(9, 0, 0));
        unit.agent.Place(new Vector3(0, 0, 9));
        Assert.True(unit.agent.FindPath(_yard.Target.Transform.Position, _path) && _path.Status == PathStatus.Partial);
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 12);
    }

    [Fact]
    public void A_boss_strikes_into_a_gap_that_is_too_narrow_for_him()
    {
        Block(new Vector3(0, 1, 4), new Vector3(3, 2, 6)).AddComponent<NavigationObstacle>();
        Block(new Vector3(0, 2.5f, 6.5f), new Vector3(2.7f, 5, 0.3f)).AddComponent<BoxCollider>();
        foreach (var side in (float[])[-1.2f, 1.2f]) // his shortest way ends behind one of them
            Block(new Vector3(side, 2.5f, 4.5f), new Vector3(0.3f, 5, 4)).AddComponent<BoxCollider>();
        _yard.Spawn(new Vector3(9, 0, 4), "BOSS_BRUTE.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 15);
    }

    /// <summary>Beside it his face and his fists came through the wall.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(144)]
    public void A_boss_strikes_through_the_door_that_he_does_not_fit_through(int rate)
    {
        var front = BuildRoom(doorway: 1.3f);
        var boss = _yard.Spawn(new Vector3(8, 0, 7), "BOSS_BRUTE.config");
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 10, rate);
        Assert.InRange(boss.Transform.Position.Z - front, 1.4f, 3);
        Assert.InRange(boss.Transform.Position.X, -0.9f, 0.9f);
    }

    /// <summary>He stood right opposite, before the closed wall.</summary>
    [Theory]
    [InlineData(-1.1f)]
    [InlineData(1.1f)]
    public void A_boss_strikes_through_the_door_at_who_hides_in_a_corner(float corner)
    {
        var front = BuildRoom(doorway: 1.3f);
        _yard.Target.Transform.Position = new Vector3(corner, 1.05f, 3.4f);
        var boss = _yard.Spawn(new Vector3(8 * MathF.Sign(corner), 0, 7), "BOSS_BRUTE.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 12);
        Assert.InRange(boss.Transform.Position.Z - front, 1.1f, 3);
        Assert.InRange(boss.Transform.Position.X * MathF.Sign(corner), -1.2f, 0.3f);
    }

    /// <summary>Behind the house he would have had more room, and walked round it.</summary>
    [Fact]
    public void A_boss_strikes_through_a_narrow_door_on_his_own_side_of_the_house()
    {
        const float front = 5.9f;
        Block(new Vector3(0, 1, 4), new Vector3(18, 2, 3.6f)).AddComponent<NavigationObstacle>();
        foreach (var side in (float[])[-1, 1])
            Block(new Vector3(side * 4.75f, 2.5f, front), new Vector3(8.5f, 5, 0.2f)).AddComponent<BoxCollider>();
        var boss = _yard.Spawn(new Vector3(2, 0, 11), "BOSS_BRUTE.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
        Assert.InRange(boss.Transform.Position.Z, front, 9);
    }

    /// <summary>Askew before a wide door he struck past its post, and his fist came through the wall beside it.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_boss_stands_straight_before_the_door_in_which_somebody_hides_behind_its_post(int side)
    {
        BuildRoom(doorway: 2.2f);
        _yard.Target.Transform.Position = new Vector3(-0.5f * side, 1.05f, 5.4f);
        var boss = _yard.Spawn(new Vector3(8 * side, 0, 8), "BOSS_BRUTE.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 10);
        Assert.InRange(boss.Transform.Position.X * side, -1.2f, 1.2f);
    }

    [Theory]
    [InlineData(1.3f)] // the second strikes past him
    [InlineData(1)] // the second waits for his place
    public void Two_bosses_before_one_door_keep_off_the_wall_beside_it(float doorway)
    {
        var front = BuildRoom(doorway);
        Unit[] bosses = [_yard.Spawn(new Vector3(8, 0, 7), "BOSS_BRUTE.config"), _yard.Spawn(new Vector3(-8, 0, 7), "BOSS_BRUTE.config")];
        _yard.Run(10);
        for (var second = 0; second < 10; second++)
        {
            _yard.Player.HP.Health = 100;
            _yard.Run(1);
            Assert.All(bosses, boss => Assert.InRange(boss.Transform.Position.Z - front, 1.4f, 6));
        }
        bosses.MinBy(static boss => boss.Transform.Position.Z)!.healthController.Kill(new DamageImpact());
        _yard.Player.HP.Health = 100;
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    /// <summary>He pushed against him for as long as he lived, also where there was room for both.</summary>
    [Fact]
    public void A_boss_does_not_want_the_place_of_another()
    {
        BuildRoom(doorway: 1);
        _yard.Target.Transform.Position = new Vector3(1.1f, 1.05f, 3.4f);
        Unit[] bosses = [_yard.Spawn(new Vector3(9, 0, 4), "BOSS_BRUTE.config"), _yard.Spawn(new Vector3(11, 0, 4), "BOSS_BRUTE.config")];
        _yard.Run(12);
        Assert.InRange(Vector3.Distance(bosses[0].Transform.Position, bosses[1].Transform.Position), 2, 4);
        bosses.MinBy(static boss => boss.Transform.Position.Z)!.healthController.Kill(new DamageImpact());
        _yard.Player.HP.Health = 100;
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    [Theory]
    [InlineData(true)] // he flinches
    [InlineData(false)] // his prey is gone
    public void Who_is_disturbed_on_a_jump_lands_all_the_same(bool isHit)
    {
        var unit = _yard.Spawn(new Vector3(-14, 1.5f, 12.5f));
        _yard.RunUntil(() => unit.unitState.jump, atMost: 8);
        if (isHit)
            unit.damageable.ApplyDamage(new DamageImpact { damageValue = 35 });
        else
            _yard.Target.SetActive(false);
        _yard.RunUntil(() => !unit.unitState.jump, atMost: 2);
        _yard.Run(0.5f);
        Assert.Equal(unit.agent.Transform.Position.Y, unit.Transform.Position.Y, 0.1f);
    }

    /// <summary>Of one who steps to and fro, on the average.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_hunter_notices_as_soon_at_every_frame_rate_that_his_prey_has_moved(int rate)
    {
        const int steps = 20;
        var unit = _yard.Spawn(new Vector3(0, 0, -9));
        _yard.Host.Run(1, rate);
        var seconds = 0f;
        for (var step = 0; step < steps; step++)
        {
            _yard.Target.Transform.Position = new Vector3(step % 2 == 0 ? 6 : -6, 1.05f, 4);
            seconds += _yard.Host.RunUntil(() => Vector3.Distance(unit.agent.Path.Corners[^1], _yard.Target.Transform.Position) < 1.5f, atMost: 2, rate);
            _yard.Host.Run(0.13f, rate);
        }
        Assert.InRange(seconds / steps, 0.25f, 0.32f);
    }

    /// <summary>Between two blows he leapt a metre.</summary>
    [Fact]
    public void A_boss_follows_one_who_runs_to_and_fro_at_his_own_pace()
    {
        var boss = _yard.Spawn(new Vector3(7, 0, 12), "BOSS_DIGGER.config");
        for (var frame = 0; frame < 40 * 60; frame++)
        {
            var place = boss.Transform.Position;
            _yard.Player.HP.Health = 100;
            _yard.Target.Transform.Position = new Vector3(0, 1.05f, 2 + MathF.Abs(frame / 12f % 12 - 6));
            _yard.Run(1 / 60f);
            Assert.InRange(Vector3.Distance(place, boss.Transform.Position) * 60, 0, 5);
        }
    }

    [Theory]
    [InlineData("CRAWLER.config", 0)]
    [InlineData("CRAWLER.config", 50)] // to the wall
    [InlineData("RUNNER.config", 0)]
    public void Who_has_come_too_near_backs_out_from_under_the_players_eyes(string kind, float aside)
    {
        var unit = _yard.Spawn(new Vector3(0, 0, 9), kind);
        _yard.RunUntil(() => unit.unitAI.IsSeeEnemy, atMost: 2);
        unit.agent.Move(Vector3.UnitZ * aside);
        unit.Transform.Position = unit.agent.Transform.Position;
        _yard.Target.Transform.Position = unit.Transform.Position + unit.Transform.Forward * 0.2f + Vector3.UnitY;
        _yard.Run(5);
        Assert.InRange((_yard.Target.Transform.Position - unit.Transform.Position with { Y = 1 }).Length(), 1.2f, 1.8f);
    }

    /// <summary>His eyes were behind the player, and he stood there like a post.</summary>
    [Fact]
    public void Who_leans_over_the_player_strikes_him()
    {
        _yard.Spawn(new Vector3(0, 0, 4.55f), "RUNNER.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 4);
    }

    [Fact]
    public void Who_leans_against_a_thin_wall_goes_round_it_before_he_strikes()
    {
        var wall = Block(new Vector3(0, 1.5f, 5), new Vector3(6, 3, 0.2f));
        wall.AddComponent<BoxCollider>();
        wall.AddComponent<NavigationObstacle>();
        _yard.Target.Transform.Position = new Vector3(0, 1.05f, 5.6f);
        var unit = _yard.Spawn(new Vector3(0, 0, 4.4f), "RUNNER.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
        Assert.True(unit.Transform.Position.Z > 5);
    }

    /// <summary>He halted at arm's length before it.</summary>
    [Fact]
    public void Who_stands_behind_a_corner_is_struck_from_beside_it()
    {
        var wall = Block(new Vector3(-3, 1.5f, 5), new Vector3(6, 3, 0.4f));
        wall.AddComponent<BoxCollider>();
        wall.AddComponent<NavigationObstacle>();
        _yard.Target.Transform.Position = new Vector3(-0.8f, 1.05f, 5.65f);
        _yard.Spawn(new Vector3(-3, 0, 2), "RUNNER.config");
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    [Fact]
    public void A_slowed_boss_makes_room_slowly()
    {
        var boss = _yard.Spawn(new Vector3(0, 0, 9), "BOSS_BRUTE.config");
        boss.unitAI._attackSkills.Clear();
        _yard.RunUntil(() => boss.unitAI.IsSeeEnemy, atMost: 2);
        var (whole, half) = (StepBack(1), StepBack(0.5f));
        Assert.InRange(whole, 0.3f, 1.5f);
        Assert.Equal(whole / 2, half, 0.05f);

        float StepBack(float pace)
        {
            boss.iceSpeedMultiplier = pace;
            var places = new List<Vector3>();
            for (var frame = 0; frame < 40; frame++)
            {
                places.Add(boss.agent.Transform.Position);
                _yard.Target.Transform.Position = boss.Transform.Position + boss.Transform.Forward * 0.5f + Vector3.UnitY;
                _yard.Run(1 / 60f);
            }
            return Vector3.Distance(places[^1], places[20]);
        }
    }

    /// <summary>The player looked out of his body.</summary>
    [Theory]
    [InlineData("BOSS_WARDEN.config")]
    [InlineData("BOSS_BRUTE.config")]
    public void A_boss_leaves_the_players_toes_even_amid_a_blow(string name)
    {
        var boss = _yard.Spawn(new Vector3(0, 0, 5), name);
        _yard.RunUntil(() => boss.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 8);
        _yard.Target.Transform.Position = boss.Transform.Position + boss.Transform.Forward * 0.5f + Vector3.UnitY;
        _yard.Run(1);
        Assert.InRange((_yard.Target.Transform.Position - boss.Transform.Position with { Y = 1 }).Length(), 1.9f, 5);
    }

    /// <summary>The digger only breathed for five seconds and more, while one shot a third of his health away.</summary>
    [Theory]
    [InlineData("BOSS_BRUTE.config")]
    [InlineData("BOSS_DIGGER.config")]
    [InlineData("BOSS_MATRON.config")]
    [InlineData("BOSS_SCRAPPER.config")]
    [InlineData("BOSS_WARDEN.config")]
    public void A_boss_soon_strikes_again_at_who_stays_before_him(string name)
    {
        var boss = _yard.Spawn(new Vector3(0, 0, 5), name);
        _yard.RunUntil(IsStriking, atMost: 8);
        var idle = 0f;
        for (var time = 0f; time < 16; time += 0.1f)
        {
            _yard.Player.HP.Health = 100;
            _yard.Run(0.1f);
            idle = IsStriking() ? 0 : idle + 0.1f;
            Assert.InRange(idle, 0, 3);
        }

        bool IsStriking() => boss.animationController.IsMeleeSMBNow() || boss.unitAI._attackSkills.Exists(static attack => attack.activeNow);
    }

    /// <summary>Around the player, with a doorway to +z that is too small for a boss. Returns where its front stands.</summary>
    private static float BuildRoom(float doorway)
    {
        const float front = 5.9f;
        Block(new Vector3(0, 1, 3.6f), new Vector3(11, 2, 4.8f)).AddComponent<NavigationObstacle>();
        Block(new Vector3(0, 2.5f, 1.2f), new Vector3(11, 5, 0.2f)).AddComponent<BoxCollider>();
        foreach (var side in (float[])[-1, 1])
            Block(new Vector3(side * (doorway + 5) / 2, 2.5f, front), new Vector3(5, 5, 0.2f)).AddComponent<BoxCollider>();
        return front;
    }

    private static GameObject Block(Vector3 middle, Vector3 size)
    {
        var block = new GameObject("block").Copy();
        (block.Transform.Position, block.Transform.LocalScale) = (middle, size);
        return block;
    }
}
