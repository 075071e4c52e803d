using Korvath;

namespace UniUnit;

/// <summary>What a single unit can do on top of its kind for one life. Its effect shows it for as long as the unit is seen.</summary>
public abstract class AdditionalSkill : Skill
{
    private PoolObjectData? fxPrefab;
    private AbstractPoolObject? _fx;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        base.Init(data);
        fxPrefab = data.FXPoolData ?? unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxPrefab?.ReservationPoolObject(1);
        if (IsActiveAndEnabled)
            ShowFX();
    }

    /// <summary>It acts from the moment the unit has it, so nobody activates it and no time ends it.</summary>
    public override void UpdateSkill() { }

    public override void OnActivateSkill() => ShowFX();

    /// <summary>Its end may come several times: hidden, taken away, destroyed.</summary>
    public override void OnDeactivateSkill()
    {
        _fx.OrNone()?.Despawn();
        _fx = null;
        base.OnDeactivateSkill();
        TakeBack();
    }

    /// <summary>Gives the unit back what it was before, once.</summary>
    protected abstract void TakeBack();

    protected override void OnEnabled()
    {
        if (isInitialized)
            ShowFX();
    }

    private void ShowFX()
    {
        if (_fx.Exists())
            return;
        _fx = fxPrefab?.Spawn(Transform.Position, Transform.Rotation);
        _fx?.SetParent(Transform);
    }
}
