using Korvath;

namespace UniUnit;

/// <summary>Grows to its full size when it appears for the first time.</summary>
public class BornScale : Born
{
    public float _startDelay = 0.5f;

    private PoolObjectData? fxObj;
    private EasingType easingType;
    private float startScale;
    private float endScale = 1;

    public override void Init(SkillData data)
    {
        durationTime = data.duration;
        startScale = data.startScale;
        endScale = data.endScale;
        easingType = data.easingType;
        fxObj = unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxObj?.ReservationPoolObject(1);
        base.Init(data);
    }

    public override void SetTargetTransform(Transform? target)
    {
        if (!target.Exists())
            return;
        _targetTransform = target;
        _canBorn = true;
    }

    public override void OnActivateSkill() { }

    public override void UpdateSkill()
    {
        if (!isReady)
            return;
        durTime += Time.Delta;
        if (durTime > durationTime + _startDelay)
        {
            DeactivateSkill();
            isReady = false;
        }
    }

    public override void DoBorn()
    {
        _targetTransform!.LocalScale = new Vector3(startScale);
        Tween.Scale(_targetTransform.GameObject, endScale, durationTime).Delay(_startDelay).Ease(easingType);
        durTime = 0;
        _inBornNow = true;
        _canBorn = false;
        fxObj?.Spawn(Transform.Position, Transform.Rotation);
    }
}
