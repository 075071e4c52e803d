using Korvath;

namespace UniUnit;

/// <summary>Shows a boss's health on the HUD, in place of the battle's other numbers. Two bosses share the room, each with a bar of his own.</summary>
public class HPBar : Skill
{
    /// <summary>In the order in which they came; whoever finds no bar waits for one.</summary>
    private static readonly List<HPBar> _living = [];

    protected static GameGUIManager? gameGUIManager => GameGUIManager.Instance.OrNone();

    private HPView? View => _living.IndexOf(this) switch
    {
        0 => gameGUIManager?.hpBossView,
        1 => gameGUIManager?.hpSecondBossView,
        _ => null,
    };

    public override void Init(SkillData data)
    {
        base.Init(data);
        unit.healthController.OnDead.Add(Die);
        unit.healthController.OnHPChanged.Add(HPChanged);
    }

    /// <summary>In levels where everybody falls at the first hit, the number of enemies says more.</summary>
    public override void OnActivateSkill()
    {
        if (unit.healthController.MaxHealth <= 1)
            return;
        _living.Add(this);
        ShowAll();
        gameGUIManager?.battleParamsView.OrNone()?.Hide();
        gameGUIManager?.ShowHPBoss();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hide();
    }

    private static void ShowAll()
    {
        gameGUIManager?.hpSecondBossView.OrNone()?.GameObject.SetActive(_living.Count > 1);
        foreach (var bar in _living)
            bar.HPChanged(bar.unit.healthController.HP);
    }

    private void HPChanged(AbstractHitPoints.HitPoints points)
    {
        if (unit.Alive)
            View.OrNone()?.UpdateView(unit.healthController.CurrentHealth, unit.healthController.MaxHealth);
    }

    private void Die(DamageImpact? impact) => Hide();

    /// <summary>Those who are left move up.</summary>
    private void Hide()
    {
        if (!_living.Remove(this))
            return;
        ShowAll();
        if (_living.Count > 0)
            return;
        gameGUIManager?.HideHPBoss();
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is { isWaveActive: true })
            gameGUIManager?.battleParamsView.OrNone()?.Show(); // else he goes because the fight is over
    }
}
