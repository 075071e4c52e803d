namespace UniUnit;

/// <summary>Flinching: when the unit's health falls past certain percentages, it shows that it hurts. Only the end of its clip ends it.</summary>
public class Damage : Skill
{
    [RunTime] public bool isDamageNow;

    private readonly List<DamageItem> _damageItems = [];
    private float _damageSpeedMultiplier = 1;
    private int? _defaultAgentPriority;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        durationTime = data.duration;
        _damageSpeedMultiplier = data.damageSpeedMultiplier;
        foreach (var hp in data.damageTriggerHPList)
            _damageItems.Add(new DamageItem { hp = hp });
        base.Init(data);
    }

    /// <summary>Whether the last hit passed a threshold. However many it passed, that is one reaction.</summary>
    public virtual bool NeedReact()
    {
        var health = (int)unit.healthController.HP.Health;
        var isNew = false;
        foreach (var item in _damageItems)
            if (item.hp >= health && !item.triggered)
                isNew = item.triggered = true;
        return isNew;
    }

    public override void OnActivateSkill() => DoDamage();

    public override void OnDeactivateSkill() { }

    public virtual void DoDamage()
    {
        if (isDamageNow)
            return;
        isDamageNow = true;
        durTime = 0;
        unit.unitAI.SetDamageSpeedMultiplier(_damageSpeedMultiplier);
        unit.animationController.onDamageEnd.Add(OnDamageEnd);
        if (!unit.agent.Exists())
            return;
        _defaultAgentPriority ??= unit.agent.Priority;
        unit.agent.Priority = 0; // the others make way
    }

    public void OnDamageEnd()
    {
        isDamageNow = false;
        unit.unitAI.SetDamageSpeedMultiplier(1);
        base.OnDeactivateSkill();
        unit.animationController.onDamageEnd.Remove(OnDamageEnd);
        if (unit.agent.Exists() && _defaultAgentPriority is { } own)
            unit.agent.Priority = own;
    }

    /// <summary>The next life feels everything anew.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        OnDamageEnd();
        isReady = true;
        foreach (var item in _damageItems)
            item.triggered = false;
    }

    private class DamageItem
    {
        public int hp;
        public bool triggered;
    }
}
