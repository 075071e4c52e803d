using Korvath;

namespace UniUnit;

/// <summary>Shows a small bar over a unit's head for a while after each change of its health.</summary>
public class MiniHPBar : Skill
{
    private const float FadeInTime = 0.1f;

    private PoolObjectData? hpBarGO;
    private AbstractPoolObject? hpPoolObject;
    private HPView? hPView;
    private Transform? _headTransform;
    private Routine? show;
    private float timeAlive;
    private float durationHide;
    private float heightOverhead;

    /// <summary>A pool that was cleared may have given the bar to another unit.</summary>
    private bool HasBar => hpPoolObject.Exists() && hpPoolObject.parent == _headTransform;

    public override void Init(SkillData data)
    {
        base.Init(data);
        timeAlive = data.timeAlive;
        durationHide = data.durationHide;
        hpBarGO = data.hpBarGO;
        heightOverhead = unit.unitData.hp.bar.heightOverhead;
        hpBarGO?.ReservationPoolObject(1);
        unit.healthController.OnDead.Add(Die);
        unit.healthController.OnHPChanged.Add(HPChanged);
    }

    public override void OnActivateSkill() => _headTransform = _headTransform.OrNone() ?? unit.GetHeadTransform();

    public void SpawnBar(Transform head)
    {
        hpPoolObject = hpBarGO!.Spawn(head.Position + Vector3.UnitY * heightOverhead, Quaternion.Identity);
        hpPoolObject.SetParent(head);
        hPView = hpPoolObject.GetComponentBelow<HPView>(withHidden: true);
        hPView.OrNone()?.SetHardUnit(GameplayManager.Instance.OrNone()?.mission.OrNone()?.GetMissionComplexity() > 1);
    }

    public void DespawnBar()
    {
        if (HasBar)
            hpPoolObject!.Despawn();
        hpPoolObject = null;
        hPView = null;
    }

    protected override void OnDisabled()
    {
        Die(null);
        base.OnDisabled();
    }

    private void HPChanged(AbstractHitPoints.HitPoints points)
    {
        StopRoutine(show);
        show = null;
        if (GameObject.IsActive && unit.healthController.CurrentHealth > 0 && hpBarGO is not null && _headTransform.Exists())
            show = StartRoutine(IEShow(_headTransform));
    }

    private IEnumerator<Wait> IEShow(Transform head)
    {
        if (!HasBar)
            SpawnBar(head);
        if (hPView is not { } view)
            yield break;
        view.UpdateView(unit.healthController.CurrentHealth, unit.healthController.MaxHealth);
        for (var (time, start) = (0f, view.cg.Alpha); view.cg.Alpha < 1; time += Time.Delta)
        {
            view.cg.Alpha = float.Lerp(start, 1, Math.Min(1, time / FadeInTime));
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(timeAlive);
        for (var time = 0f; time <= durationHide; time += Time.Delta)
        {
            view.cg.Alpha = 1 - time / durationHide;
            yield return Wait.Frame;
        }
        view.cg.Alpha = 0;
        yield return Wait.Seconds(1);
        DespawnBar();
    }

    private void Die(DamageImpact? impact)
    {
        StopRoutine(show);
        show = null;
        if (HasBar)
        {
            hPView.OrNone()?.Hide();
            hpPoolObject!.Despawn(1);
        }
        hpPoolObject = null;
        hPView = null;
    }
}
