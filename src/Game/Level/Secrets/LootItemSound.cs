namespace Korvath;

/// <summary>The shine of a thing in a secret room. It follows the thing and ends with it.</summary>
public class LootItemSound : Component
{
    private readonly SoundEventItem _loopSound = new();

    public void Init(SoundReference sound) => _loopSound.Init(sound);

    public void Play()
    {
        _loopSound.UpdateAttributes(GameObject);
        _loopSound.Play();
    }

    protected override void OnUpdate()
    {
        if (_loopSound.IsPlaying)
            _loopSound.UpdateAttributes(GameObject);
    }

    protected override void OnDisabled() => _loopSound.Stop(SoundStop.AtOnce);

    protected override void OnDestroyed() => _loopSound.Release();
}
