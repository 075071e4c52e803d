namespace Korvath;

/// <summary>A unit's voice: pain, anger and death when the brain asks for them, and breath all the time. What sounds is never cut short.</summary>
public class UnitSoundController : Component
{
    public float _updateTime = 1;

    private readonly List<UnitSound> _soundsAll = [];
    private readonly List<UnitSound> _vitalSounds = [];
    private readonly Dictionary<string, UnitSound> _configSoundList = [];
    private Unit? _unit;
    private Routine? _cor;

    /// <summary>At set-up and again at each activation.</summary>
    public virtual void Init(Unit unit)
    {
        DisableSound();
        _unit = unit;
        _soundsAll.Clear();
        _vitalSounds.Clear();
        GameObject.GetComponentsBelow(_soundsAll);
        foreach (var sound in _soundsAll)
            if (sound.soundType == "BREATH")
                _vitalSounds.Add(sound);
        _cor = StartRoutine(IEBreathe());
        unit.healthController.OnDead.Add(Die);
        LoadConfig(unit);
    }

    public void LoadConfig(Unit unit)
    {
        _configSoundList.Clear();
        foreach (var sound in _soundsAll)
        {
            if (PackOf(unit.unitData.sounds, sound.soundType) is not { } pack)
                continue;
            sound.Init(pack);
            _configSoundList.TryAdd(sound.soundType, sound);
        }
    }

    /// <summary>The unit is taken back or dead.</summary>
    public virtual void DisableSound()
    {
        if (!_unit.Exists())
            return;
        StopBreathing();
        _unit.healthController.OnDead.Remove(Die);
        _unit = null;
    }

    public virtual void PlayPain() => PlaySound("PAIN");

    public virtual void PlayAnger() => PlaySound("ANGER");

    public virtual void PlayDeath() => PlaySound("DEATH");

    public void PlaySound(string type)
    {
        if (_configSoundList.TryGetValue(type, out var sound))
            sound.Play();
    }

    private static AbstractUnitData.SoundPackItem? PackOf(AbstractUnitData.SoundsItem sounds, string type) => type switch
    {
        "FOOTSTEPS" => sounds.footsteps,
        "BREATH" => sounds.breath,
        "PAIN" => sounds.pain,
        "ANGER" => sounds.anger,
        "DEATH" => sounds.death,
        _ => null,
    };

    private void Die(DamageImpact? impact) => StopBreathing();

    private void StopBreathing()
    {
        StopRoutine(_cor);
        _cor = null;
    }

    private IEnumerator<Wait> IEBreathe()
    {
        while (true)
        {
            if (_vitalSounds.Count > 0)
                _vitalSounds[Chance.Range(0, _vitalSounds.Count)].Play();
            yield return Wait.Seconds(_updateTime);
        }
    }
}
