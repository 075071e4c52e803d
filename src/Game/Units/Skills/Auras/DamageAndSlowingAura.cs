using Korvath;

namespace UniUnit;

/// <summary>Hurts and slows who comes near: each ring has a slowness of its own.</summary>
public class DamageAndSlowingAura : RingAura
{
    private float myDurationTime;
    private bool _holdsPlayer;

    public override void Init(SkillData data)
    {
        base.Init(data);
        _damageType = data.currentDamageType;
        Rings = data.slowingRadiusList;
        myDurationTime = data.duration;
    }

    /// <summary>Warns only who stands in it: one lives somewhere in most of the waves of a cold place.</summary>
    public override void DoAttack()
    {
        _holdsPlayer = false;
        base.DoAttack();
        if (_holdsPlayer)
            Warn();
        else
            StopWarning();
    }

    protected override void Reach(Damageable target, DeadlyAura.DamageRadiusItem ring)
    {
        if (target.GetComponentAbove<TricksManager>() is { } player)
        {
            player.Slow(((SlowingRadiusItem)ring).slowingPercent, myDurationTime);
            _holdsPlayer = true;
        }
        base.Reach(target, ring);
    }

    public class SlowingRadiusItem : DeadlyAura.DamageRadiusItem
    {
        /// <summary>Taken from the player's speed.</summary>
        public float slowingPercent;
    }
}
