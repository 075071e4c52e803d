using Korvath;

namespace UniUnit;

/// <summary>Shows a boss's health on the HUD, in place of the battle's other numbers. Among several bosses it shows the one hit last.</summary>
public class HPBar : Skill
{
    private static readonly List<HPBar> _living = [];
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
        _living.Add(this);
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

    /// <summary>The next boss takes the bar over.</summary>
    private void Hide()
    {
        _living.Remove(this);
        if (_shown != this)
            return;
        _shown = _living.LastOrDefault();
        if (_shown.Exists())
        {
            _shown.HPChanged(_shown.unit.healthController.HP);
            return;
        }
        gameGUIManager?.HideHPBoss();
        gameGUIManager?.battleParamsView.OrNone()?.Show();
    }
}
