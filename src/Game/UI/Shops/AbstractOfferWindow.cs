namespace Korvath;

/// <summary>A window that opens with a sound and goes on with another one.</summary>
public abstract class AbstractOfferWindow : AbstractDialog
{
    public SoundReference mainSoundEvent;
    public SoundReference loopSoundEvent;

    /// <summary>Seconds from the first sound to the lasting one.</summary>
    public float loopSoundStartDelay;

    protected readonly DownloadableIcon _icon = new();

    private readonly SoundEventItem _loopSound = new();
    private DLC_Unpacker? _dlcUnpacker;

    protected void StartSound()
    {
        ReleaseAllSounds();
        StartRoutine(IEStartSound());
    }

    protected override void ReleaseAllSounds()
    {
        base.ReleaseAllSounds();
        StopSounds();
        _loopSound.Release();
    }

    /// <summary>Newer pictures have arrived.</summary>
    protected virtual void OnSpriteDLCLoaded() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        _dlcUnpacker = DLC_Unpacker.Instance;
        _dlcUnpacker.OrNone()?.onSpriteDlcLoaded.Add(OnSpriteDLCLoaded);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopSounds();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ReleaseAllSounds();
        _dlcUnpacker.OrNone()?.onSpriteDlcLoaded.Remove(OnSpriteDLCLoaded);
    }

    private void StopSounds()
    {
        _mainSound.Stop(SoundStop.Fading);
        _loopSound.Stop(SoundStop.Fading);
    }

    private IEnumerator<Wait> IEStartSound()
    {
        _mainSound.Init(mainSoundEvent);
        _loopSound.Init(loopSoundEvent);
        _mainSound.Play();
        yield return Wait.Seconds(loopSoundStartDelay);
        _loopSound.Play();
    }
}
