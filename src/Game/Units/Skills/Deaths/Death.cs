using Korvath;

namespace UniUnit;

/// <summary>How a unit dies. Every death comes twice: from its health and from its brain; each kind bears it in its own way.</summary>
public abstract class Death : Skill
{
    /// <summary>At each activation, before the kind's own behaviour.</summary>
    [RunTime] public BindableEvent onDeath = new();

    /// <summary>The unit may be used again.</summary>
    [RunTime] public BindableEvent onDeathCompleted = new();

    [RunTime] public DamageImpact? _impact;

    protected string _fxObjName = "";
    protected bool _dead;

    private float _lifeTime = -1;
    private float _maxLifeTime = -1;

    /// <summary>The unit is dead, whoever killed it.</summary>
    public bool isDead => !unit.Alive;

    /// <summary>The dead go on playing clips until they are taken back.</summary>
    public virtual bool NeedsAnimator => false;

    public override void Init(SkillData data)
    {
        base.Init(data);
        _fxObjName = data.FX;
        unit.healthController.OnDead.Add(Die);
        if (data.hasLifeTime)
            SetLifeTime(data.lifeTime);
    }

    public void Die(DamageImpact? impact)
    {
        if (_dead)
            return;
        _impact = impact;
        OnActivateSkill();
        _dead = true;
    }

    public override void OnActivateSkill()
    {
        SendDeath();
        OnRIP();
    }

    public override void OnDeactivateSkill()
    {
        base.OnDeactivateSkill();
        _dead = false;
    }

    /// <summary>A life time that has run out is a death, once.</summary>
    public override void UpdateSkill()
    {
        if (_maxLifeTime <= 0 || _lifeTime < 0)
            return;
        _lifeTime -= Time.Delta;
        if (_lifeTime < 0)
            OnActivateSkill();
    }

    public void SetImpact(DamageImpact? impact) => _impact = impact;

    public void SetLifeTime(float seconds) => _lifeTime = _maxLifeTime = seconds;

    /// <summary>Kills the unit whatever its health and armour.</summary>
    public void FinishHim() => unit.healthController.SetDamage(new DamageImpact { damageValue = float.MaxValue });

    public void SendDeath() => onDeath.Raise();

    public void SendDeathCompleted() => onDeathCompleted.Raise();

    protected abstract void OnRIP();

    /// <summary>The pooled effect of the death, with one instance held ready.</summary>
    protected PoolObjectData? FindEffect()
    {
        var effect = unit.unitCommonData.GetParticleEffectPrefab(_fxObjName);
        effect?.ReservationPoolObject(1);
        return effect;
    }

    /// <summary>The next life lasts as long as the first.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _lifeTime = _maxLifeTime;
    }
}
