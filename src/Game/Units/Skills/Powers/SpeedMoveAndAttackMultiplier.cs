using Korvath;

namespace UniUnit;

/// <summary>A frenzy: the unit rushes and slows down in turn, and strikes faster all the time.</summary>
public class SpeedMoveAndAttackMultiplier : AdditionalSkill
{
    private readonly List<Attack> attacks = [];
    private Animator? m_Animator;
    private float speedMoveMultiplier = 1;
    private float speedAttackMultiplier = 1;
    private float timeSpeedFast = 1;
    private float timeSpeedSlow = 1;
    private float timerSpeed;
    private bool isFast;

    public override void Init(SkillData data)
    {
        speedMoveMultiplier = Sound(data.moveSpeedMultiplier);
        speedAttackMultiplier = Sound(data.attackSpeedMultiplier);
        timeSpeedFast = data.timeSpeedFast;
        timeSpeedSlow = data.timeSpeedSlow;
        m_Animator = GetComponent<Animator>();
        GameObject.GetComponents(attacks);
        foreach (var attack in attacks)
            attack.cullDownTime /= speedAttackMultiplier;
        SetFast();
        base.Init(data);
    }

    protected override void OnLateUpdate()
    {
        if (timerSpeed >= 0)
        {
            timerSpeed -= Time.Delta;
            return;
        }
        isFast = !isFast;
        timerSpeed = isFast ? timeSpeedFast : timeSpeedSlow;
        if (isFast)
            SetFast();
        else
            unit.skillSpeedMultiplier = 1;
    }

    protected override void TakeBack()
    {
        foreach (var attack in attacks)
            if (attack.Exists())
                attack.cullDownTime *= speedAttackMultiplier;
        attacks.Clear();
        unit.skillSpeedMultiplier = 1;
        SetAnimation(1);
    }

    private static float Sound(float factor) => factor > 0 ? factor : 1;

    private void SetFast()
    {
        unit.skillSpeedMultiplier = speedMoveMultiplier;
        SetAnimation(speedAttackMultiplier);
    }

    private void SetAnimation(float speed)
    {
        if (m_Animator.Exists())
            m_Animator.Speed = speed;
    }
}
