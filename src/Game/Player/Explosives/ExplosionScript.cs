using Engine.Rendering;

namespace Korvath;

/// <summary>What is seen, heard and felt of an explosion. It goes back to its pool, or for good if it was made from a template.</summary>
public class ExplosionScript : AbstractPoolObject
{
    /// <summary>Seconds from one light to the next. Blasts that come faster do without: more than three flashes a second can bring on a fit.</summary>
    private const float LightPause = 0.34f;

    private static double _lastLight = double.NegativeInfinity;

    /// <summary>Seconds since a blast last lit up what is around it.</summary>
    public static double SinceLight => Time.Now - _lastLight;

    public float despawnTime = 10;
    public float lightDuration = 0.02f;

    /// <summary>Made from a template: it begins by itself.</summary>
    public bool isNotPoolObject;

    [Optional] public Light? lightFlash;
    public SoundReference explosionSoundEvent;

    /// <summary>Heard instead from further away than this: air swallows the high notes.</summary>
    public SoundReference farSoundEvent;
    public float farDistance = 30;

    /// <summary>Metres by which it shakes the view of one who stands in it, and how far that is felt.</summary>
    public float jolt = 0.14f;
    public float joltRange = 22;
    public float joltTime = 0.45f;

    /// <summary>Shows on the ground how far the blast reaches.</summary>
    [Optional] public ExplosionRing? ring;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        Despawn(despawnTime);
        StartSound();
    }

    public void ShowReach(float radius) => ring.OrNone()?.Run(radius);

    public void StartSound()
    {
        if (lightFlash.Exists())
            StartRoutine(LightFlash());
        var distance = Camera.Main is { } eye ? Vector3.Distance(eye.Transform.Position, Transform.Position) : 0;
        Sounds.Play(farSoundEvent.IsValid && distance > farDistance ? farSoundEvent : explosionSoundEvent, Transform.Position);
        if (distance < joltRange)
            CameraShake.Shake(joltTime, jolt * (1 - distance / joltRange));
    }

    protected override void OnEnabled()
    {
        if (!isNotPoolObject)
            return;
        Destroy(GameObject, despawnTime);
        StartSound();
    }

    private IEnumerator<Wait> LightFlash()
    {
        lightFlash!.Enabled = SinceLight >= LightPause;
        if (!lightFlash.Enabled)
            yield break;
        _lastLight = Time.Now;
        yield return Wait.Seconds(lightDuration);
        lightFlash.Enabled = false;
    }
}
