using Engine.Rendering;

namespace Korvath;

/// <summary>A lamp that flares up with a crackle and fades again.</summary>
public class LampFlicker : Component
{
    public List<Renderer> targetRenderersList = [];
    public string emissionParameterName = "_EmissionIntensity";

    /// <summary>Shines with them.</summary>
    [Optional] public Light? lamp;
    public float intensityMin;
    public float intensityMax = 1;

    /// <summary>Up and down, in seconds, and the time from the turn on until the next flare.</summary>
    public float animationCycleTime = 0.4f;
    public float animationCycleDelay = 1;
    [Optional] public SoundReference soundEvent;
    [Optional] public GameObject? soundSource;

    private Routine? _cor;

    protected override void OnEnabled() => _cor = StartRoutine(Flicker());

    protected override void OnDisabled()
    {
        StopRoutine(_cor);
        Tween.CancelAll(GameObject);
    }

    private IEnumerator<Wait> Flicker()
    {
        while (targetRenderersList.Count > 0 || lamp.Exists())
        {
            if (!soundEvent.IsEmpty)
                MainSoundManager.Instance.OrNone()?.PlayOneShotItem(soundEvent, (soundSource.OrNone() ?? GameObject).Transform.Position);
            Drive(intensityMin, intensityMax, EasingType.easeInSine);
            yield return Wait.Seconds(animationCycleTime / 2);
            Drive(intensityMax, intensityMin, EasingType.easeOutSine);
            yield return Wait.Seconds(animationCycleDelay);
        }
    }

    private void Drive(float from, float to, EasingType easing)
    {
        Tween.CancelAll(GameObject);
        Tween.Value(GameObject, from, to, animationCycleTime / 2, Shine).Ease(easing);
    }

    private void Shine(float intensity)
    {
        foreach (var renderer in targetRenderersList)
            if (renderer.Exists())
                renderer.Material?.SetNumber(emissionParameterName, intensity);
        if (lamp.Exists())
            lamp.Strength = intensity;
    }
}
