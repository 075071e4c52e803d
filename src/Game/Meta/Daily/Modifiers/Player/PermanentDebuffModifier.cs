namespace Korvath;

/// <summary>Something in the air eats at him, from his arrival until he is home.</summary>
public class PermanentDebuffModifier : PlayerVisualModifier
{
    private const float Loudness = 50;

    private PlayerVisualModifierData? _data;
    private float _time;

    public override void Apply()
    {
        if (_data is not null || Concerned is not { } data)
            return;
        (_data, _time) = (data, data.culldown);
    }

    public override void Reset()
    {
        if (_data is { damageType: DamageType.Radiation })
            CameraGeigerController.Instance.OrNone()?.SetIntensity(this, 0);
        _data = null;
    }

    protected override void OnUpdate()
    {
        if (_data is not { } data)
            return;
        _time -= Time.Delta;
        if (_time >= 0)
            return;
        _time = data.culldown;
        var isActive = GameplayManager.Instance.OrNone()?.mission.OrNone() is { IsMissionActive: true } && !AbstractCutsceneController.isCutsceneNow;
        if (isActive)
            PlayerHealthController.Instance.OrNone()?.SetDamage(new DamageImpact { damageValue = data.damage, damageType = data.damageType });
        if (data.damageType == DamageType.Radiation)
            CameraGeigerController.Instance.OrNone()?.SetIntensity(this, isActive ? Loudness : 0);
    }
}
