using Korvath;

namespace UniUnit;

/// <summary>Hurts and slows who comes near: each ring has a slowness of its own.</summary>
public class DamageAndSlowingAura : RingAura
{
    private float myDurationTime;

    public override void Init(SkillData data)
    {
        base.Init(data);
        _damageType = data.currentDamageType;
        Rings = data.slowingRadiusList;
        myDurationTime = data.duration;
    }

    public override void DoAttack()
    {
        base.DoAttack();
        Warn();
    }

    protected override void Reach(Damageable target, DeadlyAura.DamageRadiusItem ring)
    {
        target.GetComponentAbove<TricksManager>()?.Slow(((SlowingRadiusItem)ring).slowingPercent, myDurationTime);
        base.Reach(target, ring);
    }

    public class SlowingRadiusItem : DeadlyAura.DamageRadiusItem
    {
        /// <summary>Taken from the player's speed.</summary>
        public float slowingPercent;
    }
}
