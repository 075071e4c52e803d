namespace Korvath;

/// <summary>Health beyond the maximum that drains away; also carries its settings from the perk that grants it.</summary>
public class OverhealItem
{
    public float maxValue;
    public float decreaseTime;
    public float decreaseValue;
    public float currentValue;
    public SoundEventItem activateSound = new();
    public SoundEventItem deactivateSound = new();
    public SoundEventItem heartbeatSound = new();
    public float heartbeatDelaySeconds;

    private bool _isSoundInitialized;
    private float _decreaseTimer;
    private float _heartbeatTimer;
    private bool _prevActive;
    private bool _isChanged;

    public bool IsActive => currentValue > 0;

    /// <summary>Fills the pool by the settings of another one.</summary>
    public void Init(OverhealItem carrier, GameObject player)
    {
        maxValue = currentValue = carrier.maxValue;
        _decreaseTimer = decreaseTime = carrier.decreaseTime;
        decreaseValue = carrier.decreaseValue;
        _heartbeatTimer = heartbeatDelaySeconds = carrier.heartbeatDelaySeconds;
        if (!_isSoundInitialized)
        {
            activateSound.Init(carrier.activateSound.soundEvent);
            deactivateSound.Init(carrier.deactivateSound.soundEvent);
            heartbeatSound.Init(carrier.heartbeatSound.soundEvent);
            _isSoundInitialized = true;
        }
        PlaceSounds(player);
        activateSound.Play();
        _prevActive = _isChanged = IsActive;
    }

    /// <summary>Takes a hit and returns what the pool lacked.</summary>
    public float ApplyDamage(float damage)
    {
        var rest = Math.Max(0, damage - currentValue);
        currentValue = Math.Max(0, currentValue - damage);
        _isChanged = true;
        return rest;
    }

    /// <summary>One frame; true when there is more or less of it than before.</summary>
    public bool UpdateState(GameObject player)
    {
        var isChanged = _isChanged;
        _isChanged = false;
        if (!_isSoundInitialized)
            return isChanged;
        PlaceSounds(player);
        if ((_decreaseTimer -= Time.Delta) <= 0)
        {
            Drain();
            isChanged = true;
        }
        if (IsActive && (_heartbeatTimer -= Time.Delta) < 0)
        {
            _heartbeatTimer = heartbeatDelaySeconds;
            heartbeatSound.Play();
        }
        return isChanged;
    }

    public void Reset()
    {
        _isChanged |= IsActive;
        currentValue = 0;
        foreach (var sound in (ReadOnlySpan<SoundEventItem>)[activateSound, deactivateSound, heartbeatSound])
        {
            sound.Stop(SoundStop.AtOnce);
            sound.Release();
        }
        _isSoundInitialized = false;
    }

    private void Drain()
    {
        _decreaseTimer = decreaseTime;
        currentValue = Math.Max(0, currentValue - decreaseValue);
        if (_prevActive && !IsActive)
            deactivateSound.Play();
        _prevActive = IsActive;
    }

    private void PlaceSounds(GameObject player)
    {
        activateSound.UpdateAttributes(player);
        deactivateSound.UpdateAttributes(player);
        heartbeatSound.UpdateAttributes(player);
    }
}
