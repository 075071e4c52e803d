namespace Korvath;

/// <summary>Full health, and more beyond it that drains away.</summary>
public class UpdateUltaBonus : AbstractUltimateBonus
{
    private const float PulseTime = 2.5f;

    /// <summary>Beyond the maximum, in percent of it.</summary>
    public float overhealPercent = 50;
    /// <summary>So many points go every so many seconds.</summary>
    public float overhealDecreaseCdValue = 1;
    public float overhealDecreaseCdTime = 1;
    public SoundReference activateSoundEvent;
    public SoundReference deactivateSoundEvent;
    public SoundReference heartbeatSoundEvent;
    public float heartbeatDelaySeconds = 1.25f;
    /// <summary>Seen at his hands as it begins.</summary>
    [Optional] public GameObject? pulsePrefab;

    public override string NameKey => "UPDATE_ULTA";

    public override void Use(Transform point)
    {
        if (PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        var points = player.MaxHP * overhealPercent / 100 + (Upgrades?.GetIncreaseUpdateHP() ?? 0);
        player.ApplyOverheal(CreateOverheal(points, player.MaxHP, overhealDecreaseCdTime, overhealDecreaseCdValue));
        if (pulsePrefab.Exists() && WeaponCamera.Instance.OrNone() is { } eye)
            Component.Destroy(pulsePrefab.Copy(eye.Transform), PulseTime);
    }

    /// <summary>So many points with the sounds of this ultimate, at most as many again as he can have.</summary>
    public OverhealItem CreateOverheal(float points, float maxHealth, float decreaseTime, float decreaseValue)
    {
        var overheal = new OverhealItem
        {
            maxValue = Math.Clamp(points, 0, maxHealth),
            decreaseTime = decreaseTime,
            decreaseValue = decreaseValue,
            heartbeatDelaySeconds = heartbeatDelaySeconds,
        };
        overheal.activateSound.soundEvent = activateSoundEvent;
        overheal.deactivateSound.soundEvent = deactivateSoundEvent;
        overheal.heartbeatSound.soundEvent = heartbeatSoundEvent;
        return overheal;
    }
}
