using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using UniUnit;
using Weapon = UniUnit.Weapon;

namespace Tests.Units;

public sealed class BlowTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(0, -1.5f, false, false)]
    [InlineData(0.5f, 0, true, false)]
    [InlineData(0, 0, true, true)] // he stands at a corner, and the eyes lose him in between
    public void A_blow_can_be_stepped_away_from_until_it_strikes(float aside, float back, bool isHidden, bool hurts)
    {
        var unit = _yard.Spawn(new Vector3(0, 0, 7.5f));
        var strikes = 0;
        var health = new List<float>();
        unit.animationController.onHit.Bind(() => health.Add(_yard.Player.HP.Health));
        ((Weapon)unit.equipmentController.GetEquipment("WALKER_HAND")!).onUse.Add(() => strikes++);
        _yard.RunUntil(unit.animationController.IsMeleeSMBNow, atMost: 4);
        _yard.Run(0.35f);
        Assert.Equal((0, 100), (strikes, _yard.Player.HP.Health));
        _yard.Target.Transform.Position += new Vector3(aside, 0, back);
        if (isHidden)
            new GameObject("wall").Copy(Vector3.Lerp(unit.Transform.Position, _yard.Target.Transform.Position, 0.5f), Quaternion.Identity).AddComponent<BoxCollider>().Size = new Vector3(6, 6, 0.1f);
        _yard.Run(0.4f);
        Assert.Equal(hurts ? 92 : 100, _yard.Player.HP.Health);
        Assert.All(health, before => Assert.Equal(100, before)); // the clip's call comes first
    }

    /// <summary>Who is struck from behind has only his ears.</summary>
    [Theory]
    [InlineData("WALKER.config")]
    [InlineData("HOUND.config")]
    [InlineData("BOSS_BRUTE.config")]
    [InlineData("BOSS_MATRON.config")]
    public void A_blow_is_heard_before_it_lands_and_falls_silent_if_it_is_broken_off(string data)
    {
        var unit = _yard.Spawn(new Vector3(0, 0, 7.5f), data);
        var swings = unit.scriptRoot.GetComponentsBelow<ContactWeapon>().ConvertAll(weapon => weapon.GetComponent<UnitSound>()!);
        _yard.RunUntil(IsHeard, atMost: 8);
        var health = _yard.Player.HP.Health;
        Assert.InRange(_yard.RunUntil(() => _yard.Player.HP.Health < health, atMost: 1), 0.3f, 0.55f);

        _yard.RunUntil(() => !IsHeard(), atMost: 3);
        _yard.RunUntil(IsHeard, atMost: 8);
        unit.animationController.ResetMeleeAttack();
        _yard.Run(0.3f);
        Assert.False(IsHeard());

        bool IsHeard() => swings.Exists(sound => sound.EventInstance.IsPlaying);
    }

    [Fact]
    public void A_blow_cut_by_a_flinch_does_not_land_in_the_next_one()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "BOSS_BRUTE.config");
        var (fist, arm) = ((Weapon)unit.equipmentController.SelectEquipment("BRUTE_FIST")!, (Weapon)unit.equipmentController.SelectEquipment("BRUTE_ARM")!);
        var used = "";
        fist.onUse.Add(() => used += "fist ");
        arm.onUse.Add(() => used += "arm ");
        fist.Use();
        arm.Use();
        unit.animationController.Hit();
        unit.animationController.Hit();
        Assert.Equal("arm ", used);
    }

    /// <summary>Seconds of use after the start of the burst, and how often the skill told that it has ended.</summary>
    [Theory]
    [InlineData(1, 1, false, "1.0", 1)]
    [InlineData(4, 3, false, "0.3 0.5 0.8", 1)]
    [InlineData(0, 1, false, "1.0", 1)]
    [InlineData(10, 2, true, "0.1 0.2", 2)]
    [InlineData(4, 0, false, "", 1)]
    [InlineData(7, 8, false, "0.2 0.3 0.5 0.6 0.8 0.9 1.1 1.2", 1, 25)]
    public void A_burst_uses_its_weapon_in_time(int rate, int uses, bool isCut, string expected, int ends, int frameRate = 60)
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var weapon = unit.scriptRoot.AddComponent<Club>();
        weapon.Init(unit, new EquipmentData { fireRate = rate, fireQueue = uses });
        unit.equipmentController.equipmentKitController.AddEquipment("hand", weapon);
        var burst = unit.scriptRoot.AddComponent<Burst>();
        burst.Init(new SkillData { equipment = weapon.Name });
        var (heard, times, start) = (0, new List<string>(), Time.Now);
        burst.onActionComplete.Add(_ => heard++);
        weapon.onUse.Add(() => times.Add((Time.Now - start).ToString("0.0", null)));

        burst.ActivateSkill();
        for (var frame = 0; frame < 150; frame++)
        {
            if (isCut && frame == 2)
                burst.DeactivateSkill();
            _yard.Host.Frame(1f / frameRate);
            burst.UpdateSkill();
        }
        Assert.Equal((expected, ends), (string.Join(' ', times), heard));
    }

    [Fact]
    public void An_attack_without_its_weapon_ends_at_once_and_is_told()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var burst = unit.scriptRoot.AddComponent<Burst>();
        burst.Init(new SkillData { name = "gone.skill", equipment = "GONE" });
        burst.ActivateSkill();
        burst.UpdateSkill();
        Assert.False(burst.activeNow);
        Assert.Single(Log.Entries, entry => entry.Level == LogLevel.Error && entry.Text.Contains("GONE"));
    }

    [Fact]
    public void A_swing_strikes_each_enemy_once_and_spares_its_own_side()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var friend = _yard.Spawn(new Vector3(3.6f, 0, 9));
        _yard.Target.Transform.Position = new Vector3(3, 1.05f, 7.8f);
        _yard.Target.AddComponent<SphereCollider>();
        var weapon = unit.scriptRoot.AddComponent<Club>();
        weapon.Init(unit, new EquipmentData { damage = 10, damageRadius = 2.2f, force = 50 });
        var (hits, push) = (0, Vector3.Zero);
        _yard.Target.GetComponent<Damageable>()!.OnDamageRequest.Add(hit => (hits, push) = (hits + 1, hit.damageForce));
        weapon.Use();
        unit.animationController.Hit();
        Assert.Equal((1, 100), (hits, friend.healthController.CurrentHealth));
        Assert.InRange(Vector3.Distance(unit.Transform.Forward * 50, push), 0, 0.01f);
    }

    private sealed class Burst : Attack
    {
        public override void Init(SkillData data)
        {
            equipmentName = data.equipment;
            base.Init(data);
        }
    }

    private sealed class Club : Thing;
}
