using Korvath;

namespace UniUnit;

/// <summary>Parts of the body that hurt whoever touches them.</summary>
public class DeadlyParts : Attack
{
    private List<DamagingTrigger> _damTriggers = [];
    private Pace _pass;

    public override void Init(SkillData data)
    {
        base.Init(data);
        isReady = false;
        cullDownTime = data.culldown;
        _damTriggers = GetComponentsBelow<DamagingTrigger>();
        foreach (var trigger in _damTriggers)
            trigger.Init(data.damage, data.damageType, data.damageSides);
    }

    /// <summary>Who waits for his turn or has fallen hurts nobody.</summary>
    protected override void OnUpdate()
    {
        if (!_pass.IsDue(cullDownTime) || unit is not { Alive: true, unitState.active: true })
            return;
        foreach (var trigger in _damTriggers)
            trigger.MakeDamage();
    }
}
