using Engine.Content;
using Engine.Scenes;
using Korvath;
using UniUnit;
using Tests.Content;

namespace Tests.Units;

public sealed class DecisionTests : IDisposable
{
    private static readonly Vector3 Near = new(2, 0, 7);
    private static readonly Vector3 BehindTheWall = new(9, 0, 2);

    private readonly ContentFolder _skills = new ContentFolder()
        .Add("data/Charge.xml", "<SkillData skill='DecisionTests.Charge' duration='1'/>")
        .Add("data/Flinch.xml", "<SkillData skill='DecisionTests.Flinch' duration='1'/>")
        .Add("data/Defence.xml", "<SkillData skill='Defence' duration='1'/>");

    private readonly UnitYard _yard;

    public DecisionTests() => _yard = new UnitYard(_skills.Root);

    public void Dispose()
    {
        _yard.Dispose();
        _skills.Dispose();
    }

    [Theory]
    [InlineData(true, false, true, true, AIState.Attack)]
    [InlineData(false, false, true, true, AIState.Idle)] // asleep
    [InlineData(true, true, true, true, AIState.Chase)] // out of sight
    [InlineData(true, false, false, true, AIState.Chase)] // nothing ready
    [InlineData(true, false, true, false, AIState.Goto)] // nobody there
    public void What_it_does_follows_from_what_it_knows(bool isAwake, bool isHidden, bool isReady, bool hasTarget, AIState expected)
    {
        var unit = Fighter("Charge");
        var attack = unit.scriptRoot.GetComponent<Charge>()!;
        attack.isReady = isReady;
        _yard.Target.SetActive(hasTarget);
        unit.Activate(isHidden ? BehindTheWall : Near, Turn.FromAngles(0, 180, 0), isAwake);
        _yard.Run(0.1f);
        Assert.Equal((expected, expected == AIState.Attack ? 1 : 0), (unit.unitState.aiState, attack.Begun));
    }

    [Fact]
    public void It_pauses_between_attacks_and_blocks_after_a_hit()
    {
        var unit = Fighter("Charge", "Flinch", "Defence");
        unit.Activate(Near, Turn.FromAngles(0, 180, 0), true);
        var pause = new DecreaseCoolDown { m_DecreaseCoolDownValue = 2 };
        unit.unitAI.AddedDecreaseCoolDown(pause);
        unit.unitAI.AddedDecreaseCoolDown(pause);
        var attack = unit.scriptRoot.GetComponent<Charge>()!;
        _yard.Run(0.1f);
        attack.DeactivateSkill();
        Assert.Equal(AIState.Idle, unit.unitState.aiState);
        _yard.Run(1.5f);
        Assert.Equal(1, attack.Begun);
        _yard.Run(1);
        Assert.Equal(2, attack.Begun);

        attack.DeactivateSkill();
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1 });
        _yard.RunUntil(() => unit.unitState.aiState == AIState.Defend, atMost: 0.6f);
        Assert.True(unit.scriptRoot.GetComponent<Defence>()!.activeNow);
    }

    [Fact]
    public void A_skill_of_a_wave_comes_and_goes_with_its_unit()
    {
        var unit = Fighter();
        unit.skillsController.AddAdditionalSkill(unit.unitCommonData.unitSkillList, "Charge");
        unit.Activate(Near, Turn.FromAngles(0, 180, 0), true);
        _yard.Run(0.1f);
        Assert.Equal(AIState.Attack, unit.unitState.aiState);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 500 });
        unit.Deactivate();
        _yard.Run(2.1f);
        Assert.Equal((false, 0), (unit.skillsController.IsActiveAdditionalSkill, unit.unitAI._attackSkills.Count));
    }

    [Fact]
    public void It_prefers_whom_it_can_reach()
    {
        _yard.Target.Transform.Position = new Vector3(14.5f, 1.05f, 10.5f); // in the closed room
        var friend = _yard.Target.Copy(new Vector3(-8, 1.05f, 10), Quaternion.Identity);
        var unit = _yard.Spawn(new Vector3(10, 0, 10));
        Assert.Same(friend.Transform, unit.unitAI.TargetEnemy);
        friend.SetActive(false);
        _yard.Run(0.6f);
        Assert.Same(_yard.Target.Transform, unit.unitAI.TargetEnemy);
    }

    [Fact]
    public void At_a_boarded_door_it_wants_the_plank()
    {
        var door = GameObject.Find("doorway")!;
        door.GetComponent<PlankPlace>()!.AddPlank();
        var unit = _yard.Spawn(new Vector3(-10, 0, -13));
        _yard.Run(3);
        Assert.Same(door.Transform.Find("plank"), unit.unitAI.TargetEnemy);
        _yard.RunUntil(() => unit.Transform.Position.Z > -7, atMost: 40); // it breaks through
    }

    /// <summary>The doorway is at -10 -9, the gate seven metres to its right.</summary>
    [Theory]
    [InlineData(-11, -10, -5, true, true)]
    [InlineData(-11, 14, 4, true, false)] // nobody is behind the planks
    [InlineData(-11, 14, 4, false, true)]
    [InlineData(-11, -3, -6, true, false)] // in the open gate
    [InlineData(-8, -10, -5, true, false)] // in the same room
    [InlineData(-8, 14, 4, false, false)]
    [InlineData(-8, -10, -13, true, true)] // it is inside, he isn't
    public void It_breaks_planks_only_to_get_at_whom_they_hide(float z, float playerX, float playerZ, bool isGateOpen, bool wantsPlanks)
    {
        var door = GameObject.Find("doorway")!;
        door.GetComponent<PlankPlace>()!.AddPlank();
        _yard.Run(2);
        GameObject.Find("gate")!.SetActive(!isGateOpen);
        _yard.Target.Transform.Position = new Vector3(playerX, 1.05f, playerZ);
        var unit = _yard.Spawn(new Vector3(-10, 0, z));
        _yard.Run(0.5f);
        Assert.Same(wantsPlanks ? door.Transform.Find("plank") : _yard.Target.Transform, unit.unitAI.TargetEnemy);
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(3, true)]
    public void The_last_of_a_wave_come_through_the_gate_or_break_the_best_planks_soon(int left, bool isEnding)
    {
        var spawner = new GameObject("spawner").Copy().AddComponent<SpawnManager>();
        spawner.waveActive = spawner.GameObject.AddComponent<UnitPool>();
        PlayerDataManager.Data.Items.CurrentPlank = (int)PlankItemType.Metal_Armored;
        var door = GameObject.Find("doorway")!.GetComponent<PlankPlace>()!;
        door.AddPlank();
        _yard.Run(2);
        var gate = GameObject.Find("gate")!;
        gate.SetActive(false);
        _yard.Target.Transform.Position = new Vector3(-10, 1.05f, 1); // in the same room, but not right behind them
        var unit = _yard.Spawn(new Vector3(-10, 0, -11));
        for (var i = 0; i < left; i++)
            spawner.waveActive.Push(unit);
        _yard.Run(0.6f);
        Assert.Equal(isEnding, unit.unitAI.TargetEnemy == _yard.Target.Transform);
        gate.SetActive(true);
        _yard.Run(15);
        Assert.Equal(isEnding, !door.hasPlank);
    }

    /// <summary>Rays do planks no harm, heat doesn't reach the highest, and waves along the ground took minutes.</summary>
    [Theory]
    [InlineData("GLOWER.config")]
    [InlineData("STOKER.config")]
    [InlineData("BOSS_DIGGER.config")]
    public void Who_has_no_blow_comes_through_planks_too(string data)
    {
        var door = GameObject.Find("doorway")!.GetComponent<PlankPlace>()!;
        for (var plank = 0; plank < 3; plank++)
        {
            door.AddPlank();
            _yard.Run(2);
        }
        Assert.True(door.IsBoardedUp);
        _yard.Spawn(new Vector3(-10, 0, -13), data);
        _yard.RunUntil(() => !door.hasPlank, atMost: 20);
    }

    [Fact]
    public void Shut_out_it_goes_to_the_planks_from_afar()
    {
        var door = GameObject.Find("doorway")!.GetComponent<PlankPlace>()!;
        door.AddPlank();
        _yard.Run(2);
        var unit = _yard.Spawn(new Vector3(6, 0, -13)); // beyond the wall, right opposite
        _yard.RunUntil(() => !door.hasPlank, atMost: 40);
        _yard.RunUntil(() => unit.Transform.Position.Z > -7, atMost: 10);
    }

    [Theory]
    [InlineData(-11, -5)]
    [InlineData(-7, -13)]
    public void It_leaves_the_planks_when_he_who_hid_behind_them_has_gone(float z, float playerZ)
    {
        var door = GameObject.Find("doorway")!.GetComponent<PlankPlace>()!;
        door.AddPlank();
        _yard.Run(2);
        GameObject.Find("gate")!.SetActive(false);
        _yard.Target.Transform.Position = new Vector3(-10, 1.05f, playerZ);
        var unit = _yard.Spawn(new Vector3(-10, 0, z));
        _yard.Run(3);
        Assert.Equal("plank", unit.unitAI.TargetEnemy!.GameObject.Name);
        _yard.Target.Transform.Position = new Vector3(6, 1.05f, playerZ);
        _yard.RunUntil(() => Vector3.Distance(unit.Transform.Position, _yard.Target.Transform.Position) < 2.5f, atMost: 14);
        Assert.True(door.hasPlank);
    }

    [Fact]
    public void The_last_ones_die_when_they_are_stuck_out_of_sight()
    {
        var game = new GameObject("game").Copy().AddComponent<GameplayManager>();
        game.mission = game.GameObject.AddComponent<PrologueMission>();
        game.mission.isWaveActive = true;
        GameplayManager.damageMultiplier = 0;
        var stuck = _yard.Spawn(new Vector3(14.5f, 0, 10.5f));
        var others = Enumerable.Range(0, 3).Select(i => _yard.Spawn(new Vector3(i, 0, 8))).ToArray();
        _yard.Run(12);
        Assert.True(stuck.Alive);
        others[0].Deactivate();
        Assert.InRange(_yard.RunUntil(() => !stuck.Alive, atMost: 12), 9.5f, 11.5f);
    }

    private Unit Fighter(params string[] skills)
    {
        var data = new ZombieUnitData { name = "FIGHTER.config", skillNames = ["SEARCH_NEAREST.skill", "WALK.skill", "DEATH_FX.skill", .. skills] };
        data.skin.name = "WALKER";
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(data, true);
        _yard.RunUntil(() => unit.Initialized, atMost: 1);
        return unit;
    }

    /// <summary>Needs no weapon, and lasts until the test ends it.</summary>
    private sealed class Charge : Attack
    {
        public int Begun;

        public override bool IsRam => true;

        public override void UpdateSkill()
        {
            if (!activeNow)
                base.UpdateSkill();
        }

        public override void DoAttack()
        {
            _isAttackNow = _needAim = true;
            Begun++;
        }
    }

    private sealed class Flinch : Damage;
}
