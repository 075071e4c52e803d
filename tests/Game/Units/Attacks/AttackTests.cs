using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using UniUnit;
using Xunit.Abstractions;

namespace Tests.Units;

/// <summary>Ways to attack that can be read: whoever stands still is hurt, whoever gives the answer isn't.</summary>
public sealed class AttackTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>A player needs so long to see a sign and act on it.</summary>
    private const float Reaction = 0.4f;
    private const float ShortestWarning = 0.6f;

    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData("SPITTER.config", 11, Key.C, Reaction)]
    [InlineData("GUNNER.config", 11, Key.C, Reaction)]
    [InlineData("CHARGER.config", 14, Key.D, 0.9)]
    [InlineData("BOMBER.config", 6, Key.S, Reaction)]
    [InlineData("TRIAL_ROCKETEER.config", 13, Key.D, Reaction)]
    [InlineData("TRIAL_WALLER.config", 9, Key.Space, 1.65)]
    [InlineData("TRIAL_RINGER.config", 4.5, Key.S, Reaction)]
    [InlineData("BOSS_SCRAPPER.config", 12, Key.D, 0.8)]
    [InlineData("BOSS_MATRON.config", 10, Key.D, 0.8)]
    [InlineData("BOSS_WARDEN.config", 14, Key.D, 0.7)]
    [InlineData("BOSS_BRUTE_AGAIN.config", 12, Key.D, 0.8)]
    [InlineData("BOSS_DIGGER_AGAIN.config", 12, Key.D, 0.8)]
    [InlineData("BOSS_MATRON_AGAIN.config", 12, Key.D, 0.8)]
    [InlineData("BOSS_SCRAPPER_AGAIN.config", 12, Key.D, 0.8)]
    public void Each_attack_can_be_answered(string data, float distance, Key answer, float moment)
    {
        const float seconds = 2.6f;
        var (warned, harm) = Suffer(data, distance, null, 0, seconds);
        output.WriteLine($"{data} hurts {harm} after {warned:0.00} s");
        Assert.True(harm >= 3, $"{harm} points of harm to who stands still");
        if (data != "GUNNER.config")
            Assert.InRange(warned, ShortestWarning, 3);
        _yard.Run(3); // acid and fire go on for a while
        (warned, harm) = Suffer(data, distance, answer, moment, seconds);
        output.WriteLine($"answered: {harm} after {warned:0.00} s");
        Assert.InRange(harm, 0, data == "GUNNER.config" ? 3 : 0);
    }

    /// <summary>The hand swings on between two frames: what it lets go must still fly to the one it aims at.</summary>
    [Theory]
    [InlineData("BOSS_SCRAPPER.config", 25)]
    [InlineData("BOSS_SCRAPPER.config", 144)]
    [InlineData("BOSS_SCRAPPER_AGAIN.config", 30)]
    [InlineData("BOSS_DIGGER_AGAIN.config", 30)]
    [InlineData("BOSS_BRUTE_AGAIN.config", 25)]
    [InlineData("BOSS_MATRON_AGAIN.config", 25)]
    public void What_is_thrown_meets_who_stands_still_at_every_frame_rate(string data, int rate)
    {
        _yard.Player.SetHealth(100);
        _yard.Spawn(data, 12);
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 2.6f, rate);
    }

    /// <summary>He steps behind it when he sees the sign. It burst on the wall, or ran through it, and reached him.</summary>
    [Theory]
    [InlineData("SPITTER.config", 9)]
    [InlineData("STOKER.config", 8)]
    [InlineData("BOSS_DIGGER.config", 8)]
    [InlineData("BOSS_SCRAPPER.config", 10)]
    public void A_wall_keeps_off_what_comes_from_afar(string data, float distance)
    {
        var unit = _yard.Spawn(data, distance);
        _yard.Host.RunUntil(() => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 4);
        var wall = new GameObject("wall");
        wall.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(12, 4, 0.2f);
        wall.Copy(new Vector3(0, 2, 0.7f), Quaternion.Identity);
        _yard.Run(2.6f);
        Assert.Equal(100, _yard.Player.HP.Health);
    }

    /// <summary>Platforms and crates are just so high, as exactly as they are computed. The fire ended there.</summary>
    [Fact]
    public void What_is_a_metre_high_keeps_off_no_fire()
    {
        var unit = _yard.Spawn("STOKER.config", 8);
        _yard.Host.RunUntil(() => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 4);
        var crate = new GameObject("crate");
        crate.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(12, 1.001f, 0.2f);
        crate.Copy(new Vector3(0, 0.5f, 0.7f), Quaternion.Identity);
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 4);
    }

    /// <summary>A lamp post or a handrail before him. He saw the enemy past it, and nothing reached him.</summary>
    [Theory]
    [InlineData("SPITTER.config", 9, 0.1f, 4, 2)]
    [InlineData("STOKER.config", 8, 0.1f, 4, 2)]
    [InlineData("STOKER.config", 8, 12, 0.08f, 1.05f)]
    [InlineData("BOSS_DIGGER.config", 8, 0.1f, 4, 2)]
    [InlineData("BOSS_DIGGER.config", 8, 12, 0.08f, 1.05f)]
    public void What_is_thinner_than_he_keeps_off_nothing(string data, float distance, float width, float height, float middle)
    {
        var unit = _yard.Spawn(data, distance);
        _yard.Host.RunUntil(() => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 4);
        var thing = new GameObject("thing");
        thing.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(width, height, 0.1f);
        thing.Copy(new Vector3(0, middle, 0.7f), Quaternion.Identity);
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 2.6f);
    }

    /// <summary>Where a container turns its corner to the fire, that is as narrow as a post. In long steps it got in there, and ran out on the other side.</summary>
    [Fact]
    public void A_corner_keeps_off_fire_at_few_frames_a_second()
    {
        var unit = _yard.Spawn("STOKER.config", 8);
        _yard.Host.RunUntil(() => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 4);
        var container = new GameObject("container");
        container.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(2.5f, 4, 2.5f);
        container.Copy(new Vector3(0, 2, 2.8f), Turn.FromAngles(0, 45, 0));
        _yard.Host.Run(2.6f, 25);
        Assert.Equal(100, _yard.Player.HP.Health);
    }

    /// <summary>Its perk promises protection against what comes from afar.</summary>
    [Theory]
    [InlineData("BOSS_SCRAPPER.config")]
    [InlineData("BOSS_MATRON.config")]
    [InlineData("BOSS_BRUTE_AGAIN.config")]
    [InlineData("BOSS_DIGGER_AGAIN.config")]
    public void What_is_thrown_ends_at_the_shield(string data)
    {
        Resources.Asset<ShieldBonus>("run/Shield")!.AddBonus();
        var hits = 0;
        _yard.Player.GetComponent<Damageable>()!.OnDamageRequest.Add(_ => hits++);
        _yard.Spawn(data, 12);
        _yard.Host.RunUntil(() => hits > 0, atMost: 2.6f);
        Assert.Equal(100, _yard.Player.HP.Health);
    }

    /// <summary>On somebody who stands still for twenty seconds.</summary>
    [Theory]
    [InlineData("WALKER.config", 25, 9)]
    [InlineData("WALKER.config", 30, 9)]
    [InlineData("WALKER.config", 60, 9)]
    [InlineData("WALKER.config", 240, 9)]
    [InlineData("HOUND.config", 30, 13)]
    [InlineData("HOUND.config", 60, 13)]
    [InlineData("CRAWLER.config", 25, 12)]
    [InlineData("CRAWLER.config", 60, 12)]
    public void Blows_come_as_often_at_every_frame_rate(string data, int rate, int usual)
    {
        _yard.Spawn(data, 4);
        var blows = 0;
        for (var frame = 0; frame < 20 * rate; frame++)
        {
            _yard.Player.SetHealth(100);
            _yard.Host.Frame(1f / rate);
            blows += _yard.Player.HP.Health < 100 ? 1 : 0;
        }
        Assert.InRange(blows, usual - 1, usual + 1);
    }

    [Fact]
    public void A_gunner_aims_at_who_stands_on_another_floor()
    {
        _yard.Player.Transform.Position = new Vector3(0, 3.6f, 0);
        var floor = new GameObject("floor");
        floor.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(3, 1, 3);
        floor.Copy(new Vector3(0, 2, 0), Quaternion.Identity);
        _yard.Spawn("GUNNER.config", 11);
        _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }

    /// <summary>The ground around him stayed lit from his first shot on.</summary>
    [Fact]
    public void A_gunner_lights_up_the_place_while_he_fires()
    {
        var light = _yard.Spawn("GUNNER.config", 11).GetComponentBelow<MuzzleFX>(withHidden: true)!.GetComponentBelow<Light>(withHidden: true)!;
        _yard.Host.RunUntil(() => light is { Enabled: true, GameObject.IsActive: true }, atMost: 4);
        _yard.Host.RunUntil(() => !light.Enabled, atMost: 8);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(4.2f, false)]
    public void Nobody_charges_at_another_floor(float height, bool charges)
    {
        _yard.Player.Transform.Position = new Vector3(0, 1.1f + height, 0);
        var floor = new GameObject("floor");
        floor.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(3, 1, 3);
        floor.Copy(new Vector3(0, height - 0.5f, 0), Quaternion.Identity);
        var unit = _yard.Spawn("BOSS_WARDEN.config", 26);
        var charge = unit.unitAI._attackSkills.Find(static attack => attack.IsRam)!;
        var hasCharged = false;
        for (var time = 0f; time < 7; time += Time.Delta)
        {
            _yard.Host.Frame();
            hasCharged |= charge.isAttackNow;
        }
        Assert.Equal(height + 1.1f, _yard.Player.Transform.Position.Y, 0.3f);
        Assert.Equal(charges, hasCharged);
    }

    /// <summary>He halted before his shoulders had come up.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(240)]
    public void A_charge_hurts_who_stands_at_the_edge_of_the_ground(int rate)
    {
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, -29);
        var unit = _yard.Spawn("BOSS_WARDEN.config", -18);
        var charge = unit.unitAI._attackSkills.Find(static attack => attack.IsRam)!;
        _yard.Host.RunUntil(() => charge.isAttackNow, atMost: 2, rate);
        _yard.Host.RunUntil(() => !charge.isAttackNow, atMost: 3, rate);
        Assert.True(_yard.Player.HP.Health < 100);
    }

    /// <summary>They lie where they fell, and wait there for their next life.</summary>
    [Fact]
    public void A_crowd_alarms_the_player_only_while_it_lives()
    {
        var crowd = Enumerable.Range(0, 7).Select(_ => _yard.Spawn("WALKER.config", 1.5f)).ToArray();
        Assert.True(IsAlarmed());
        foreach (var unit in crowd)
            unit.healthController.Kill(new DamageImpact());
        _yard.Run(0.6f);
        Assert.False(IsAlarmed());

        bool IsAlarmed()
        {
            var isSeen = false;
            for (var time = 0f; time < 1.6f; time += Time.Delta)
            {
                _yard.Player.SetHealth(100);
                _yard.Host.Frame();
                isSeen |= ProjectileAlertView.Instance!.cg!.Alpha > 0;
            }
            return isSeen;
        }
    }

    [Fact]
    public void Cold_slows_steadily_and_warns_nobody_who_stands_outside()
    {
        var walk = _yard.Body.walkSpeed;
        var unit = _yard.Spawn("FROSTED.config", 12);
        _yard.Run(0.5f);
        Assert.Equal((1, false), Watch(2));
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, 7);
        _yard.Run(1.3f);
        _yard.Player.SetHealth(100);
        Assert.Equal((0.65f, true), Watch(5));

        var planks = new GameObject("planks");
        planks.AddComponent<Damageable>().Side = Damageable.UnitSide.Peoples;
        planks.AddComponent<Engine.Physics.BoxCollider>();
        planks.Copy(unit.Transform.Position + Vector3.UnitX, Quaternion.Identity);
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, -14);
        _yard.Run(1.5f);
        Assert.Equal((1, false), Watch(1));

        (float Speed, bool Warns) Watch(float seconds)
        {
            var (speeds, warns) = (new HashSet<float>(), false);
            for (var time = 0f; time < seconds; time += Time.Delta)
            {
                _yard.Host.Frame();
                speeds.Add(MathF.Round(_yard.Body.walkSpeed / walk, 2));
                warns |= ProjectileAlertView.Instance!.cg!.Alpha > 0;
            }
            return (Assert.Single(speeds), warns);
        }
    }

    [Fact]
    public void Of_several_sources_of_radiation_the_strongest_is_heard()
    {
        var near = _yard.Spawn("GLOWER.config", 2.5f);
        _yard.Spawn("GLOWER.config", 40);
        var counter = CameraGeigerController.Instance!;
        _yard.Run(0.3f);
        Assert.InRange(counter.filter!.Noise, 0.2f, 1);
        near.KillUnit();
        _yard.Run(0.3f);
        Assert.Equal(0, counter.filter.Noise);
    }

    [Fact]
    public void While_he_bends_down_for_more_junk_nothing_warns_of_him()
    {
        var unit = _yard.Spawn("BOSS_SCRAPPER.config", 14);
        for (var picked = 0; picked < 2; picked++)
        {
            _yard.Host.RunUntil(() => State() == "Pick Up", atMost: 20);
            _yard.Run(0.3f);
            Assert.False(ProjectileAlertView.Instance!.isShowingNow);
            _yard.Player.SetHealth(100);
            _yard.Host.RunUntil(() => State() == "Throw", atMost: 20);
            _yard.Run(0.3f);
            Assert.True(ProjectileAlertView.Instance.isShowingNow);
        }

        string State() => unit.animationController.mainAnimator!.GetState().Name;
    }

    [Fact]
    public void Who_flinches_while_he_picks_up_junk_throws_none_that_he_hasnt()
    {
        var unit = _yard.Spawn("BOSS_SCRAPPER.config", 14);
        var thrown = 0;
        foreach (var hand in unit.scriptRoot.GetComponentsBelow<ThrowingTrash>(withHidden: true))
            hand.onHit.Add(() => thrown++);
        var animator = unit.animationController.mainAnimator!;
        _yard.Host.RunUntil(() => animator.GetState().Name == "Pick Up", atMost: 20);
        Assert.Equal(2, thrown);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = unit.healthController.MaxHealth * 0.36f });
        _yard.Host.RunUntil(() => animator.GetState().Name == "Throw", atMost: 20);
        _yard.Host.RunUntil(() => animator.GetState().Name != "Throw", atMost: 5);
        Assert.Equal(3, thrown);
    }

    [Theory]
    [InlineData("WALKER.config", true)]
    [InlineData(null, false)] // a wave
    public void The_arc_of_a_hit_follows_a_unit_and_nothing_else(string? data, bool follows)
    {
        var attacker = data is null ? new GameObject("wave").Copy(new Vector3(0, 0, 5), Quaternion.Identity) : _yard.Spawn(data, 5).scriptRoot;
        var view = DamageDirectionView.Instance!;
        view.Show(attacker);
        _yard.Run(0.05f);
        var arc = view.arc.Find(static image => image.Enabled)!;
        Assert.InRange(HeightOf(arc), 1, 1000);
        (attacker.GetComponentAbove<Unit>()?.Transform ?? attacker.Transform).Position = new Vector3(0, 0, -5);
        _yard.Run(0.05f);
        Assert.Equal(follows, HeightOf(arc) < 0);
    }

    /// <summary>The wave has run past the player by then, and its fire burns on both sides of him.</summary>
    [Theory]
    [InlineData("BOSS_DIGGER.config", Key.W)]
    [InlineData("STOKER.config", Key.W)]
    [InlineData("STOKER.config", null)]
    public void The_arc_of_a_wave_points_to_who_sent_it(string data, Key? step)
    {
        _yard.Spawn(data, 8);
        var view = DamageDirectionView.Instance!;
        _yard.Host.RunUntil(() => view.arc.Exists(static image => image.Enabled), atMost: 10);
        if (step is { } key)
            _yard.Device.Press(key);
        _yard.Run(0.6f); // too short a time to reach him
        Assert.All(view.arc.Where(static image => image.Enabled), static image => Assert.InRange(HeightOf(image), 1, 1000));
    }

    [Fact]
    public void The_arc_stays_where_his_life_ended_when_his_body_serves_another()
    {
        var unit = _yard.Spawn("WALKER.config", 5);
        var view = DamageDirectionView.Instance!;
        view.Show(unit.scriptRoot);
        _yard.Run(0.05f);
        unit.Deactivate();
        _yard.Run(0.05f);
        unit.Activate(new Vector3(0, 0, -5), Quaternion.Identity, awakenedByDefault: true);
        _yard.Run(0.05f);
        Assert.InRange(HeightOf(view.arc.Single(static image => image.Enabled)), 1, 1000);
    }

    /// <summary>The perks' blasts hurt zombies alone.</summary>
    [Theory]
    [InlineData(typeof(ExplosiveBonus))]
    [InlineData(typeof(NapalmBonus))]
    public void No_arc_tells_of_a_blast_that_spares_the_player(Type perk)
    {
        var blast = (AbstractBonus)Activator.CreateInstance(perk)!;
        blast.value = 100;
        GameplayManager.Abilities.Add(blast);
        var (near, neighbour) = (_yard.Spawn("WALKER.config", 2.5f), _yard.Spawn("WALKER.config", 4));
        near.damageable.ApplyDamage(new DamageImpact { damageValue = 500, damageType = DamageType.Shot });
        _yard.Run(0.05f);
        Assert.InRange(neighbour.healthController.HP.Health, 0, 99);
        Assert.DoesNotContain(DamageDirectionView.Instance!.arc, static image => image.Enabled);
    }

    /// <summary>Above the crosshair it points ahead.</summary>
    private static float HeightOf(Engine.Interface.Image arc) => ((Engine.Interface.RectTransform)arc.Transform).AnchoredPosition.Y;

    /// <summary>The seconds from the start of the attack to its first harm, and all its harm.</summary>
    private (float Warned, float Harm) Suffer(string data, float distance, Key? answer, float moment, float seconds)
    {
        _yard.Player.SetHealth(100);
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, 0);
        var unit = _yard.Spawn(data, distance);
        _yard.Host.RunUntil(() => unit.unitAI._attackSkills.Exists(attack => attack.isAttackNow), atMost: 4);
        var (start, warned) = (Time.Now, float.NaN);
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            if (answer is { } key && time < moment && time + Time.Delta >= moment)
                _yard.Device.Press(key);
            _yard.Host.Frame();
            if (float.IsNaN(warned) && _yard.Player.HP.Health < 100)
                warned = (float)(Time.Now - start);
        }
        _yard.Device.LetGo();
        unit.KillUnit();
        return (warned, 100 - _yard.Player.HP.Health);
    }
}
