using Engine.Content;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using UniUnit;
using Tests.Content;

namespace Tests.Units;

public sealed class BodyTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void The_shot_flinch_and_the_dead_fall_the_way_they_were_pushed()
    {
        var unit = _yard.Spawn(new Vector3(10, 0, 9));
        _yard.Run(1.2f);
        Shoot(unit, 40);
        Assert.True(unit.unitAI.isDamaging);
        Assert.InRange(_yard.RunUntil(() => !unit.unitAI.isDamaging, atMost: 1), 0.4f, 0.55f);

        var place = unit.Transform.Position;
        Shoot(unit, 80);
        _yard.Run(1.5f);
        var chest = unit.skinController.skin!.Transform.FindBelow("chest")!.Position;
        Assert.InRange(chest.Y, 0, 0.6f);
        Assert.True(chest.X > place.X + 0.8f, $"{chest.X - place.X} m to the side of the push");
        Assert.Equal("figure", Shown(unit).Shader.Name);
        _yard.Run(1);
        Assert.Equal(("dissolve", 0), (Shown(unit).Shader.Name, Shown(unit).GetNumber("_IntensityEmmis")));

        var figure = Figure(unit); // without its shadow as soon as only flakes are left, but not in its next life
        Assert.True(figure.ThrowsShadow);
        _yard.RunUntil(() => !figure.ThrowsShadow, atMost: 3);
        Assert.InRange(Shown(unit).GetNumber("_DissolvePower"), 0.3f, 0.35f);
        figure.GameObject.SetActive(false);
        figure.GameObject.SetActive(true);
        Assert.True(figure.ThrowsShadow);
    }

    [Theory]
    [InlineData("BOSS_CHAINED.config", 1500, 0.5f, 4)] // as tall as two men
    [InlineData("BOSS_WARDEN.config", 0, -8, 0)] // in the middle of his charge at the target
    public void A_boss_falls_away_from_the_shot_and_stays_near(string boss, float push, float least, float most)
    {
        var unit = _yard.Spawn(new Vector3(10, 0, 9), boss);
        _yard.Run(0.4f);
        var chest = unit.skinController.skin!.Transform.FindBelow("chest")!;
        var place = chest.Position;
        var away = Vector3.Normalize((place - _yard.Target.Transform.Position) with { Y = 0 });
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 200000, damageForce = away * push, hitPointPosition = place - away * 0.2f });
        _yard.Run(2);
        Assert.InRange(Vector3.Dot(chest.Position - place, away), least, most);
    }

    [Theory]
    [InlineData("CRAWLER.config")] // his own tie held his chest up
    [InlineData("HOUND.config")] // he crouched on his belly with his head up, as if alive
    public void Who_goes_on_all_fours_lies_flat_wherever_the_shot_came_from(string data)
    {
        foreach (var push in (Vector3[])[new(0, 0, -1000), new(0, 0, 1000), new(-1000, 0, 0), new(-700, 0, 700), default])
            foreach (var time in (float[])[0.6f, 1.2f]) // in full run, and before the target
            {
                var unit = _yard.Spawn(new Vector3(-8, 0, 8), data);
                _yard.Run(time);
                unit.damageable.ApplyDamage(new DamageImpact { damageValue = 20000, damageForce = push, hitPointPosition = push == default ? default : unit.GetHeadTransform().Position });
                _yard.Run(1.9f);
                Assert.InRange(unit.GetHeadTransform().Position.Y, 0, 0.33f);
                unit.Deactivate();
                _yard.Run(0.1f);
            }
    }

    [Fact]
    public void A_hit_jolts_the_shoulders_for_the_eye_alone()
    {
        var unit = _yard.Spawn(new Vector3(10, 0, 9));
        _yard.Run(0.5f);
        var body = unit.skinController.skin!.Transform;
        var (arm, head) = (body.FindBelow("arm.r")!, body.FindBelow("head")!);
        var eye = new GameObject("eye").Copy().AddComponent<Eye>();
        eye.Watched = [arm, head];
        Shoot(unit, 1);
        _yard.Host.Frame();
        Assert.InRange(Vector3.Distance(eye.Seen[0], arm.Position), 0.04f, 0.3f);
        Assert.InRange(Vector3.Distance(eye.Seen[1], head.Position), 0, 0.001f);
    }

    [Theory]
    [InlineData("75 50 25", "40", "1")]
    [InlineData("75 50 25", "24.1", "1")] // 75.9 % counts as 75
    [InlineData("75 50 25", "24", "0")]
    [InlineData("75 50 25", "40 40 5", "1 1 0")]
    [InlineData("70 40 15", "31 31 31", "1 1 1")]
    public void It_flinches_once_for_each_threshold(string thresholds, string hits, string expected)
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var flinch = unit.scriptRoot.AddComponent<Damage>();
        flinch.Init(new SkillData { damageTriggerHPList = thresholds.Split(' ').Select(int.Parse).ToList() });
        var reacted = hits.Split(' ').Select(hit =>
        {
            unit.healthController.CurrentHealth -= float.Parse(hit, System.Globalization.CultureInfo.InvariantCulture);
            unit.healthController.RefreshHP();
            return flinch.NeedReact() ? 1 : 0;
        });
        Assert.Equal(expected, string.Join(' ', reacted));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_push_is_shared_among_the_bones(bool isShot)
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var ragdoll = unit.skinController.RagdollController!;
        var bones = ragdoll.GetComponentsBelow<RigidBody>().Where(bone => bone.GameObject.Tag != "Equipment").ToList();
        var head = unit.GetHeadTransform();
        ragdoll.ActivateRagdoll(new DamageImpact { damageForce = new Vector3(100, 0, 0), hitPointPosition = isShot ? head.Position : Vector3.Zero });
        ragdoll.ActivateRagdoll(new DamageImpact { damageForce = new Vector3(100, 0, 0) }); // each death comes twice
        var pushes = bones.Select(bone => MathF.Round(bone.Velocity.X * bone.Mass / Time.FixedStep)).ToList();
        if (!isShot)
            Assert.All(pushes, push => Assert.Equal(10, push));
        else
        {
            Assert.Contains(pushes.Sum(), new float[] { 60, 120 });
            Assert.Equal(head, ragdoll.Head);
            Assert.True(head.GetComponent<RigidBody>()!.Velocity.X > 0);
        }
    }

    /// <summary>It hung half a metre before his hips, in the air or below the ground, until he had dissolved.</summary>
    [Fact]
    public void Who_carried_a_door_lets_it_fall_flat_and_has_it_again_in_his_next_life()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "RIOT.config");
        var ragdoll = unit.skinController.RagdollController!;
        var door = ragdoll.Transform.FindBelow("door")!;
        var rest = door.LocalPosition;
        ragdoll.ActivateRagdoll(new DamageImpact { damageForce = new Vector3(0, 0, -600) });
        _yard.Run(2);
        Assert.InRange(door.Position.Y, 0, 0.2f);
        Assert.InRange(door.Forward.Y, -1.01f, -0.95f);
        ragdoll.DisableRagdoll();
        Assert.Equal(rest, door.LocalPosition);
    }

    [Fact]
    public void A_car_door_goes_with_the_wooden_shield_before_it_and_nobody_complains()
    {
        Resources.Prefab("units/wear/MiddleAges")!.Copy();
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "RIOT.config");
        unit.healthController.Kill(null);
        _yard.Run(4);
        Assert.InRange(unit.skinController.skin!.Transform.FindBelow("door")!.LocalScale.X, 0, 0.02f);
        Assert.DoesNotContain(Log.Entries, static entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void A_hive_can_be_hit_like_whoever_carries_it()
    {
        var unit = _yard.Spawn(new Vector3(0, 0, 9), "BROODER.config");
        _yard.Run(0.2f);
        var hive = unit.skinController.skin!.Transform.FindBelow("hive")!;
        var from = hive.Point(new Vector3(0, 3, -0.22f));
        Assert.True(Physics.Ray(from, hive.Point(new Vector3(0, 0.2f, -0.22f)) - from, out var hit, 3, AbstractWeapon.ShotLayers));
        Assert.Equal(("straw", unit.damageable), (hit.GameObject.Name, hit.GameObject.GetComponentAbove<Damageable>()));
    }

    [Fact]
    public void A_body_has_two_colliders_for_blasts_and_its_bones_are_off()
    {
        foreach (var data in (string[])["WALKER.config", "RUNNER.config", "ARMORED.config", "BOSS_BRUTE.config"])
        {
            var unit = _yard.Spawn(new Vector3(3, 0, 9), data);
            _yard.Run(0.2f);
            var active = unit.skinController.skin!.GetComponentsBelow<Collider>().Where(collider => collider.Enabled && collider.GameObject.Tag != "EnemyLimb").Select(collider => collider.GameObject.Tag);
            Assert.Equal(["Enemy", "EnemyHead"], active.Order());
            Assert.InRange(unit.skinController.skin.GetComponentsBelow<RigidBody>().Count, 8, 12);
            unit.Deactivate();
        }
    }

    [Fact]
    public void A_sound_keeps_its_pauses()
    {
        var sound = new GameObject("sound").Copy().AddComponent<UnitSound>();
        sound.Init(new AbstractUnitData.SoundPackItem { soundEventReference = "units/walker_pain", culldownMin = 0.49f, culldownMax = 0.49f });
        var played = "";
        for (var frame = 0; frame < 70; frame++)
        {
            var before = sound.CanPlay();
            sound.Play();
            if (before)
                played += $"{frame} ";
            _yard.Host.Frame();
        }
        Assert.Equal("1 31 61 ", played); // never in the frame of its making
    }

    [Fact]
    public void A_frozen_unit_gets_its_own_clothes_back_in_each_life()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var ice = Resources.Prefab("effects/Ice")!.GetComponent<DissolveIce>();
        for (var life = 0; life < 2; life++)
        {
            var clothes = Shown(unit).GetTextureOffset("_MainTex");
            unit.skinController.ShowDissolveIce(ice);
            Assert.Equal(("ice", clothes), (Shown(unit).Shader.Name, Shown(unit).GetTextureOffset("_MainTex")));
            unit.skinController.HideDissolveIce();
            _yard.Run(1.1f);
            Assert.Equal(("figure", clothes), (Shown(unit).Shader.Name, Shown(unit).GetTextureOffset("_MainTex")));
            unit.healthController.Kill(null);
            _yard.Run(4);
            unit.Deactivate();
            _yard.Run(0.1f);
            unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
            _yard.Run(0.1f);
        }
    }

    [Fact]
    public void A_dead_gunners_lamp_goes_out_and_burns_again_in_his_next_life()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "GUNNER.config");
        var lamp = unit.GetComponentsBelow<Light>().First(static light => light.Enabled);
        var strength = lamp.Strength;
        unit.healthController.Kill(null);
        _yard.Run(3);
        Assert.Equal(0, lamp.Strength);
        unit.Deactivate();
        _yard.Run(0.1f);
        unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
        _yard.Run(0.1f);
        Assert.Equal(strength, lamp.Strength);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void What_began_or_ended_under_ice_shows_after_the_thaw(bool glowedBefore, bool glowsAfter)
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "CHARGER.config");
        unit.skinController.ShowSkinEffect("RAM", glowedBefore);
        _yard.Run(0.3f);
        unit.skinController.ShowDissolveIce(Resources.Prefab("effects/Ice")!.GetComponent<DissolveIce>());
        unit.skinController.ShowSkinEffect("RAM", glowsAfter);
        _yard.Run(0.3f);
        Assert.Equal(0.9f, Shown(unit).GetNumber("_IntensityEmmis")); // that of the ice
        unit.skinController.HideDissolveIce();
        _yard.Run(1.1f);
        Assert.Equal(glowsAfter ? 3.5f : 1, Shown(unit).GetNumber("_IntensityEmmis"));
    }

    [Fact]
    public void Newer_clothes_that_have_arrived_are_worn_from_the_next_life_on()
    {
        using var device = new ContentFolder().Add($"bundles/clothes/{1:x32}/sprites/units/walker.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='80' height='40'/>");
        using var cache = new BundleCache(device.Root);
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var old = Shown(unit).Texture;

        var delivery = new GameObject("delivery");
        delivery.AddComponent<DLC_Manager>().gameSettingsData = new GameSettingsData();
        delivery.AddComponent<DLC_Unpacker>();
        delivery.Copy();
        DLC_Manager.Instance!.assetBundleItemsList.Add(new DLC_Manager.AssetBundleItem("clothes", cache) { assetBundleType = DLC_Manager.AssetBundleItem.Texture });
        DLC_Unpacker.Instance!.SortAssetBundles(cache.OpenVersion("clothes", 1, _yard.Host.Content)!);
        unit.Deactivate();
        unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
        _yard.Run(0.1f);
        Assert.NotEqual(old, Shown(unit).Texture);
    }

    [Fact]
    public void A_body_is_as_new_in_each_life()
    {
        var unit = _yard.Build();
        var expected = Live(unit, _ => { });
        foreach (var ending in new Action<Unit>[] { Shoot, Burn, Flinch, Strike, Disintegrate })
            Assert.Equal(expected, Live(unit, ending));

        void Shoot(Unit unit) => Hurt(unit, 2000, DamageType.Shot);
        void Disintegrate(Unit unit) => Hurt(unit, 2000, DamageType.Disintegration);
        void Burn(Unit unit) => Hurt(unit, 2000, DamageType.Fire);
        void Flinch(Unit unit) => Hurt(unit, 40, DamageType.Shot);
        void Strike(Unit unit) => unit.unitAI.AttackForced("WALKER_BLOW.skill");
        void Hurt(Unit unit, float damage, DamageType type) => unit.damageable.ApplyDamage(new DamageImpact
        {
            damageValue = damage,
            damageType = type,
            headshot = true,
            hitPointPosition = unit.GetHeadTransform().Position,
            damageForce = new Vector3(0, 900, 3000),
        });
    }

    /// <summary>What its body is like before and after a life that ends in this way.</summary>
    private string Live(Unit unit, Action<Unit> end)
    {
        unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
        _yard.Run(0.15f);
        var animator = unit.animationController.mainAnimator!;
        var colliders = unit.skinController.GetComponentsBelow<Collider>().Count(collider => collider.Enabled);
        var text = $"{animator.Enabled} {animator.GetBool("Damage")} {animator.GetBool("MeleeAttack")} {unit.animationController.canMove} {colliders} {unit.agent.Priority} "
            + $"{Shown(unit).Shader} {Shown(unit).GetNumber("_IntensityEmmis")} {unit.skinController._isBurnt}";
        _yard.Run(1.1f);
        end(unit);
        _yard.Run(2.4f);
        unit.Deactivate();
        _yard.Run(0.1f);
        text += $" {unit.GetComponentsBelow<Component>(withHidden: true).Count} {unit.healthController.OnDead.ListenerCount} {unit.healthController.OnHPChanged.ListenerCount}"
            + $" {unit.animationController.onHit.ListenerCount} {unit.animationController.onDamageEnd.ListenerCount}";
        foreach (var bone in unit.skinController.skin!.GetComponentsBelow<RigidBody>(withHidden: true))
            text += $"\n{bone.Name} {bone.IsKinematic} {bone.Transform.LocalPosition:0.00} {bone.Transform.LocalScale.X} {bone.Transform.LocalRotation.Y:0.00} {bone.Transform.LocalRotation.X:0.00}";
        return text;
    }

    private static Material Shown(Unit unit) => Figure(unit).SharedMaterial!;

    private static FigureRenderer Figure(Unit unit) => unit.skinController.skin!.GetComponentBelow<FigureRenderer>(withHidden: true)!;

    private static void Shoot(Unit unit, float damage) => unit.damageable.ApplyDamage(new DamageImpact
    {
        damageValue = damage,
        damageForce = new Vector3(2000, 0, 0),
        hitPointPosition = unit.Transform.Position + new Vector3(-0.2f, 1.3f, 0),
    });

    /// <summary>Sees things where they are drawn.</summary>
    private sealed class Eye : Component
    {
        public Transform[] Watched = [];
        public Vector3[] Seen = [];

        protected override void OnLateUpdate() => Seen = [.. Watched.Select(static thing => thing.Position)];
    }
}
