namespace Korvath;

/// <summary>One sound of a unit, its body or its equipment. It keeps its own pauses, so others may ask for it as often as they like.</summary>
public class UnitSound : Component
{
    /// <summary>Every enabled one: they pause together.</summary>
    public static readonly List<UnitSound> All = [];

    public string soundType = "";

    /// <summary>Sounds once whenever it is shown.</summary>
    public bool playOnAwake;

    private SoundInstance _eventInstance;
    private SoundReference _soundEvent;
    private float _culldownTimeMin;
    private float _culldownTimeMax;
    private float _time;
    private bool _isInitialized;

    public SoundInstance EventInstance => _eventInstance;

    public void Init(AbstractUnitData.SoundPackItem pack)
    {
        Init(pack.soundEventReference);
        _time = Chance.Range(pack.startDelayMin, pack.startDelayMax);
        (_culldownTimeMin, _culldownTimeMax) = (pack.culldownMin, pack.culldownMax);
    }

    public void Init(SoundReference sound)
    {
        _soundEvent = sound;
        InitSound();
    }

    /// <summary>Makes the sound anew; it stays silent until its bank has arrived.</summary>
    public void InitSound()
    {
        _eventInstance.Release();
        if (!_soundEvent.IsValid)
            return;
        _eventInstance = Sounds.Create(_soundEvent);
        _isInitialized = true;
    }

    public bool CanPlay() => _time < 0;

    /// <summary>A request that comes too early is dropped.</summary>
    public void Play()
    {
        if (!_isInitialized || !_eventInstance.IsValid || !CanPlay())
            return;
        _eventInstance.Start();
        _time = Chance.Range(_culldownTimeMin, _culldownTimeMax);
    }

    /// <summary>At once, whatever the pause.</summary>
    public void PlayOneShot()
    {
        if (_isInitialized)
            _eventInstance.Start();
    }

    public void StopImmediately() => _eventInstance.Stop(SoundStop.AtOnce);

    protected override void OnCreated() => MediaManager.Instance?.onSoundBanksUpdate.Add(InitSound);

    protected override void OnEnabled()
    {
        All.Add(this);
        UpdateSoundAttributes();
        if (playOnAwake)
            PlayOneShot();
    }

    protected override void OnUpdate()
    {
        _time -= Time.Delta;
        UpdateSoundAttributes();
    }

    protected override void OnDisabled() => All.Remove(this);

    protected override void OnDestroyed()
    {
        MediaManager.Instance?.onSoundBanksUpdate.Remove(InitSound);
        _eventInstance.Release();
    }

    private void UpdateSoundAttributes() => _eventInstance.Place(GameObject);
}
