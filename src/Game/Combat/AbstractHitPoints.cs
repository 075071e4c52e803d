namespace Korvath;

/// <summary>Health and armour of a unit or the player. Units keep percentages in it, the player points.</summary>
public abstract class AbstractHitPoints : Component
{
    [RunTime] public HitPoints HP = new();
    [RunTime] public BindableEvent<HitPoints> OnHPChanged = new();
    [RunTime] public BindableEvent<DamageImpact?> OnDead = new();
    [RunTime] public BindableEvent OnRespawn = new();

    public bool IsAlive => HP.Health > 0;

    public void SetHealth(float value) => Set(value, HP.Armor);

    public void SetArmor(float value) => Set(HP.Health, value);

    public abstract void SetDamage(DamageImpact impact);

    public virtual void Respawn() => OnRespawn.Raise();

    /// <summary>Ends a life without a hit.</summary>
    public virtual void Kill(DamageImpact? impact)
    {
        HP.Health = 0;
        OnHPChanged.Raise(HP);
        OnDead.Raise(impact);
    }

    /// <summary>Tells the listeners once if either value is new.</summary>
    protected void Set(float health, float armor)
    {
        if (HP.Health == health && HP.Armor == armor)
            return;
        HP.Health = health;
        HP.Armor = armor;
        OnHPChanged.Raise(HP);
    }

    public class HitPoints
    {
        public float Health = 100;
        public float Armor = 100;
    }
}
