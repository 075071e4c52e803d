using Korvath;

namespace UniUnit;

/// <summary>Walls that slide over the ground: one straight on, or with others at its sides.</summary>
public class AOEWave : AOE
{
    private PoolObjectData? fxPrefab;
    private AbstractPoolObject? fx;
    private Countdown _completion;
    private float angle;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.fireQueue = data.fireQueue;
        angle = data.damageAngle;
        weaponConfig.bulletPrefab = FindEffect(data.explosionPrefab, data.fireQueue);
        fxPrefab = FindEffect(data.fxPrefab);
    }

    public override void Use()
    {
        base.Use();
        fx = fxPrefab?.Spawn(Transform.Position, Quaternion.Identity);
        fx?.SetParent(Transform);
    }

    public override void Cut()
    {
        base.Cut();
        _completion.Stop();
        StopCharging();
    }

    /// <summary>One wall of a blow. Of five the outer two coincide with the inner ones.</summary>
    public static (float WallAngle, float Reach, float Offset) Wall(int place, int count, float angle, float reach)
    {
        var half = angle * 0.5f;
        var side = half * 0.25f / count * 0.5f;
        return count == 1 ? (angle, reach, 0)
            : place == count / 2 ? (half, reach, 0)
            : (side, reach / 3 * 2, (half + side * 0.5f) * (place < count * 0.5f ? -1 : 1));
    }

    protected override void Hit()
    {
        base.Hit();
        StopCharging();
        weaponConfig.fireQueue |= 1; // one stands in the middle
        for (var i = 0; i < weaponConfig.fireQueue; i++)
        {
            var (wallAngle, reach, offset) = Wall(i, weaponConfig.fireQueue, angle, weaponConfig.damageRadius);
            SpawnWave(Turn.FromAngles(_unit.Transform.Angles + new Vector3(0, offset, 0)))?.Slide(reach, wallAngle);
        }
        _completion.Start((weaponConfig.force > 0 ? weaponConfig.damageRadius / weaponConfig.force : 0) + WaveDamage.Standing);
    }

    protected override void OnUpdate()
    {
        if (_completion.IsDue())
            OnComplete.Raise();
    }

    private void StopCharging()
    {
        fx.OrNone()?.Despawn();
        fx = null;
    }
}
