using Engine.Physics;

namespace Korvath;

/// <summary>Spare: music is played by <see cref="MainMusicManager"/>. Starts a piece of music, for which all other fades out.</summary>
public class MusicTrigger : Component
{
    public SoundReference soundEvent;
    public TriggerType triggerType;
    public float startVolume;

    /// <summary>Heard again, it begins somewhere in the middle.</summary>
    public bool randomizeStartTimeWhenRepeat = true;

    public void StartMusic() => MainMusicManager.Instance.OrNone()?.AddEventInstance(soundEvent, startVolume, randomizeStartTimeWhenRepeat, deactivateOtherInstances: true);

    protected override void OnStarted()
    {
        if (triggerType == TriggerType.ObjectStart)
            StartRoutine(StartWhenHeard());
    }

    protected override void OnEntered(Collider other)
    {
        if (triggerType == TriggerType.ColliderTriggerEnter && other.IsPlayer())
            StartMusic();
    }

    private IEnumerator<Wait> StartWhenHeard()
    {
        while (MediaManager.Instance.OrNone()?.IsInitialized != true)
            yield return Wait.Frame;
        StartMusic();
    }
}
