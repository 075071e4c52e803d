namespace UniUnit;

/// <summary>Blocks with its weapon for a while after a hit.</summary>
public class Defence : Action
{
    private const string SkinEffect = "DEFENCE";

    private Weapon? _weapon;
    private bool _inBlockNow;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        durationTime = data.duration;
        equipmentName = data.equipment;
        base.Init(data);
    }

    public override void OnActivateSkill()
    {
        DoDefence();
        unit.skinController.ShowSkinEffect(SkinEffect, true);
    }

    public override void OnDeactivateSkill()
    {
        Log.Info("Defence end");
        if (_weapon.Exists())
            _weapon.Unblock();
        _weapon = null;
        _inBlockNow = false;
        base.OnDeactivateSkill();
        unit.skinController.ShowSkinEffect(SkinEffect, false);
    }

    protected virtual void DoDefence()
    {
        if (_inBlockNow)
            return;
        _weapon = _equipmentController.OrNone()?.SelectEquipment(equipmentName) as Weapon;
        _weapon?.Block();
        _inBlockNow = true;
        durTime = 0;
    }
}
