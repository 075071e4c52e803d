using Engine.Scenes;

namespace Engine.Audio;

/// <summary>Plays its event at its object, whenever it is enabled or on command.</summary>
public class SoundEmitter : Component
{
    public SoundReference sound;

    public bool playOnEnable = true;

    /// <summary>Without a place: equally loud everywhere.</summary>
    public bool isFlat;

    public float volume = 1;

    public float pitch = 1;

    private SoundInstance _instance;

    public bool IsPlaying => _instance.IsPlaying;

    public bool IsPaused => _instance.IsPaused;

    /// <summary>Pauses or resumes every active emitter.</summary>
    public static void SetAllPaused(bool paused)
    {
        foreach (var emitter in GameObject.FindAll<SoundEmitter>())
            ((SoundEmitter)emitter).SetPaused(paused);
    }

    public void Play()
    {
        if (!_instance.IsValid)
            _instance = Sounds.Create(sound);
        Follow();
        _instance.Start();
    }

    public void Stop() => _instance.Stop();

    public void SetPaused(bool paused) => _instance.SetPaused(paused);

    protected internal override void OnEnabled()
    {
        if (playOnEnable)
            Play();
    }

    protected internal override void OnLateUpdate() => Follow();

    protected internal override void OnDisabled()
    {
        _instance.Stop();
        _instance.Release();
    }

    private void Follow()
    {
        if (!isFlat)
            _instance.Place(GameObject);
        _instance.SetParameter("volume", volume);
        _instance.SetParameter("pitch", pitch);
    }
}
