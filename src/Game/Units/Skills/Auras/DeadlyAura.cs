using Korvath;

namespace UniUnit;

/// <summary>Radiation: the player hears and sees how near he is to its middle.</summary>
public class DeadlyAura : RingAura
{
    public override void Init(SkillData data)
    {
        base.Init(data);
        _damageType = data.damageType;
        Rings = data.damageRadiusList;
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (CameraGeigerController.Instance.OrNone() is { } counter)
            counter.SetIntensity(this, IntensityAt(Vector3.Distance(Transform.Position, counter.Transform.Position)));
    }

    /// <summary>In percent: full in the middle, nothing at the largest ring.</summary>
    public float IntensityAt(float distance)
    {
        var reach = 0f;
        foreach (var ring in Rings)
            reach = Math.Max(reach, ring.radius);
        return reach <= 0 ? 0 : (1 - Math.Clamp(distance / reach, 0, 1)) * 100;
    }

    /// <summary>Killed, parked or gone, it is silent.</summary>
    protected override void TakeBack()
    {
        base.TakeBack();
        CameraGeigerController.Instance.OrNone()?.SetIntensity(this, 0);
    }

    public class DamageRadiusItem
    {
        public float radius;
        public float damage;
    }
}
