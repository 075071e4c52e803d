namespace Korvath;

/// <summary>One piece of music that plays or fades out.</summary>
internal sealed class MusicItem
{
    private const string VolumeParameter = "volume";
    private const float FadeInSpeed = 1;
    private const float FadeOutSpeed = 0.5f;

    private readonly SoundInstance _instance;

    public MusicItem(SoundReference sound, float startVolume)
    {
        Sound = sound;
        _instance = Sounds.Create(sound);
        _instance.SetParameter(VolumeParameter, startVolume);
        if (_instance.TryGetParameter(VolumeParameter, out var volume))
            Volume = volume;
        else
            Log.Error($"The music '{sound}' has no parameter '{VolumeParameter}'.");
    }

    public SoundReference Sound { get; }

    /// <summary>Fading in or playing; otherwise fading out.</summary>
    public bool IsActive { get; private set; } = true;

    public float Volume { get; private set; }

    /// <summary>A theme that comes back doesn't always begin with the same bars.</summary>
    public void Start(bool atRandomPlace)
    {
        if (atRandomPlace && Sound.Length is > 0 and var length)
            _instance.SetPosition(Chance.Range(0, length));
        _instance.Start();
    }

    /// <summary>From now on it fades out, behind its last chord if it has one.</summary>
    public void Leave()
    {
        if (IsActive)
            _instance.Close();
        IsActive = false;
    }

    public void Fade(float seconds)
    {
        var speed = IsActive ? FadeInSpeed : FadeOutSpeed;
        Volume = float.Lerp(Volume, IsActive ? 1 : 0, Math.Clamp(seconds * speed, 0, 1));
        _instance.SetParameter(VolumeParameter, Volume);
    }

    public void End(SoundStop how)
    {
        _instance.Stop(how);
        _instance.Release();
    }
}
