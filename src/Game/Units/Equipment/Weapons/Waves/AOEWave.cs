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

    /// <summary>The walls of one blow as angle, reach and turn to the side; the outer two of five coincide with the inner ones.</summary>
    public static IEnumerable<(float WallAngle, float Reach, float Offset)> Walls(int count, float angle, float reach)
    {
        count |= 1;
        var half = angle * 0.5f;
        var side = half * 0.25f / count * 0.5f;
        for (var i = 0; i < count; i++)
            yield return count == 1 ? (angle, reach, 0)
                : i == count / 2 ? (half, reach, 0)
                : (side, reach / 3 * 2, (half + side * 0.5f) * (i < count * 0.5f ? -1 : 1));
    }

    protected override void Hit()
    {
        base.Hit();
        StopCharging();
        foreach (var (wallAngle, reach, offset) in Walls(weaponConfig.fireQueue, angle, weaponConfig.damageRadius))
            SpawnWave(Turn.FromAngles(_unit.Transform.Angles + new Vector3(0, offset, 0)))?.Slide(reach, wallAngle);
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
