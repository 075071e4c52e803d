using Engine.Rendering;

namespace Korvath;

/// <summary>The Geiger counter in the player's ear, and the noise before his eyes: both rise with the radiation.</summary>
public class CameraGeigerController : Component
{
    private const float PercentPerLevel = 30;

    /// <summary>Grain over the whole picture.</summary>
    [Optional, OnSameElement] public CameraFilter? filter;
    /// <summary>Loops, the calmest first.</summary>
    public List<SoundReference> soundEvents = [];

    private readonly List<SoundInstance> _soundInstances = [];
    private readonly Dictionary<Component, float> _sources = [];
    private int _prevIndex = -1;

    public static CameraGeigerController? Instance => SceneInstance<CameraGeigerController>.Get();

    /// <summary>What one source sends out, in percent. The strongest is heard; 0 silences it.</summary>
    public void SetIntensity(Component source, float percent)
    {
        if (percent > 0)
            _sources[source] = percent;
        else
            _sources.Remove(source);
        var strongest = 0f;
        foreach (var intensity in _sources.Values)
            strongest = Math.Max(strongest, intensity);
        Tick(strongest);
    }

    protected override void OnStarted()
    {
        foreach (var sound in soundEvents)
            if (sound.IsValid)
                _soundInstances.Add(Sounds.Create(sound));
    }

    protected override void OnUpdate()
    {
        foreach (var sound in _soundInstances)
            sound.Place(GameObject);
    }

    protected override void OnDestroyed()
    {
        foreach (var sound in _soundInstances)
            sound.Release();
    }

    private void Tick(float percent)
    {
        var index = percent > 0 ? Math.Clamp((int)(percent / PercentPerLevel), 0, Math.Max(0, _soundInstances.Count - 1)) : -1;
        if (filter.Exists())
            filter.Noise = index < 0 ? 0 : index * 0.2f + 0.2f;
        for (var i = 0; i < _soundInstances.Count; i++)
            if (i != index)
                _soundInstances[i].Stop(SoundStop.AtOnce);
            else if (index != _prevIndex || !_soundInstances[i].IsPlaying)
                _soundInstances[i].Start();
        _prevIndex = index;
    }
}
