namespace Korvath;

/// <summary>A sound event with the copy of it that plays.</summary>
public class SoundEventItem
{
    public SoundReference soundEvent;

    private SoundInstance _instance;

    public bool IsInitialized { get; private set; }

    /// <summary>The copy that plays or will play.</summary>
    public SoundInstance Instance => _instance;

    public bool IsValid => IsInitialized && _instance.IsValid;

    public bool IsPlaying => IsValid && _instance.IsPlaying;

    /// <summary>An empty reference keeps the event from before.</summary>
    public void Init(SoundReference sound)
    {
        if (!sound.IsEmpty)
            soundEvent = sound;
        Init();
    }

    public void Init()
    {
        if (!soundEvent.IsValid)
            return;
        _instance.Release();
        _instance = Sounds.Create(soundEvent);
        IsInitialized = true;
    }

    /// <summary>Takes the sound to where the object is.</summary>
    public void UpdateAttributes(GameObject at) => _instance.Place(at);

    public void Play() => _instance.Start();

    public void Stop(SoundStop how) => _instance.Stop(how);

    public void Release() => _instance.Release();
}
