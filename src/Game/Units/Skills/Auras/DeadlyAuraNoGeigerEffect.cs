using Korvath;

namespace UniUnit;

/// <summary>Hurts all enemies around the unit.</summary>
public class DeadlyAuraNoGeigerEffect : RingAura
{
    public override void Init(SkillData data)
    {
        base.Init(data);
        _damageType = data.damageType;
        Rings = data.damageRadiusList;
    }
}
