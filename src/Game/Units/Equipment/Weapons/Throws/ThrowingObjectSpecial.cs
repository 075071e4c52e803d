using Korvath;

namespace UniUnit;

/// <summary>Throws a fan of bullets at once.</summary>
public class ThrowingObjectSpecial : ThrowingObject
{
    private const float FanAngle = 90;
    private const float LongestFlight = 50;

    private readonly List<Bullet> bullets = [];

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.fireQueue = data.fireQueue;
    }

    public override void Use()
    {
        AwaitGet();
        AwaitThrow();
        Animation.Attack("ThrowAttackSpecial");
    }

    /// <summary>Side by side in the hand: an even number lies to the left of the middle.</summary>
    protected override void OnGet()
    {
        StopAwaiting(Animation.onGet);
        var count = weaponConfig.fireQueue;
        var first = count == 1 ? 0 : -(count - 1 - count % 2);
        for (var i = 0; i < count; i++)
            if (TakeBullet(emitter.Position + (first + i) * emitter.Up) is { } bullet)
            {
                bullets.Add(bullet);
                onGet.Raise();
            }
    }

    protected override void OnHit()
    {
        onUse.Raise();
        var step = bullets.Count > 1 ? FanAngle / (bullets.Count - 1) : 0;
        for (var i = 0; i < bullets.Count; i++)
            bullets[i].OrNone()?.Release(Vector3.Transform(Aim, Turn.About(Vector3.UnitY, (i - 1) * step)) * weaponConfig.bulletSpeed, LongestFlight);
        if (bullets.Count > 0)
        {
            onHit.Raise();
            onUse.Raise();
        }
        bullets.Clear();
        EndThrow();
    }

    protected override void DropBullet(Unit killed)
    {
        foreach (var bullet in bullets)
            bullet.OrNone()?.Despawn();
        bullets.Clear();
    }
}
