namespace Korvath;

/// <summary>The player's health, armour, death and revival.</summary>
public partial class PlayerHealthController : AbstractHitPoints
{
    public float maxHP = 100;
    [RunTime] public bool isDead;

    public static PlayerHealthController? Instance => SceneInstance<PlayerHealthController>.Get();

    public override void SetDamage(DamageImpact impact)
    {
        if (isDead)
            return;
        SetHealth(Math.Max(0, HP.Health - impact.damageValue));
        if (IsAlive)
            return;
        isDead = true;
        OnDead.Raise(impact);
    }

    protected override void OnStarted()
    {
        if (GetComponent<Damageable>() is not { } receiver)
            return;
        receiver.hitPoints = this;
        receiver.headshotMultiplier = 1;
        receiver.Side = Damageable.UnitSide.Peoples;
        receiver.OnDamageRequest.Add(SetDamage);
    }
}
