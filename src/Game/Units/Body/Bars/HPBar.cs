using Korvath;

namespace UniUnit;

/// <summary>Shows a boss's health on the HUD, in place of the battle's other numbers. Among several bosses it shows the one hit last.</summary>
public class HPBar : Skill
{
    private static HPBar? _shown;

    protected static GameGUIManager? gameGUIManager => GameGUIManager.Instance.OrNone();

    public override void Init(SkillData data)
    {
        base.Init(data);
        unit.healthController.OnDead.Add(Die);
        unit.healthController.OnHPChanged.Add(HPChanged);
    }

    public override void OnActivateSkill()
    {
        _shown = this;
        HPChanged(unit.healthController.HP);
        gameGUIManager?.battleParamsView.OrNone()?.Hide();
        gameGUIManager?.ShowHPBoss();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hide();
    }

    private void HPChanged(AbstractHitPoints.HitPoints points)
    {
        if (!GameObject.IsActive || !unit.Alive || !_shown.Exists())
            return;
        _shown = this;
        var health = unit.healthController;
        gameGUIManager?.hpBossView.OrNone()?.UpdateView(health.CurrentHealth, health.MaxHealth);
    }

    private void Die(DamageImpact? impact) => Hide();

    private void Hide()
    {
        if (_shown != this)
            return;
        _shown = null;
        gameGUIManager?.HideHPBoss();
        gameGUIManager?.battleParamsView.OrNone()?.Show();
    }
}
