using Korvath;

namespace UniUnit;

/// <summary>Shows a warning over the unit for a second when a dangerous attack begins. It stays marked active: the brain never asks whether it is ready.</summary>
public class AlertAttack : Skill
{
    private UnitHPBarViewController? _alertView;

    public override void OnActivateSkill() => DoAlert();

    public override void OnDeactivateSkill() => _alertView.OrNone()?.HideIcon();

    protected override void OnStarted()
    {
        _alertView = unit.healthController.hpBarView;
        durationTime = 1;
    }

    protected virtual void DoAlert()
    {
        durTime = 0;
        _alertView.OrNone()?.ShowIcon();
    }
}
