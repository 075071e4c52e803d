using Engine.Physics;

namespace Korvath;

/// <summary>A short tune from its own place, as a shop has one: once at each visit of the base, or once and then always another.</summary>
public class MusicJingleTrigger : Component
{
    public MusicJinglePlayModeType playModeType;
    public SoundEventItem mainJingleEvent = new();
    public SoundEventItem secondaryJingleEvent = new();
    public TriggerType triggerType;

    /// <summary>No tune at these stages of tutorials.</summary>
    public List<TutorialCheckItem> tutorialCheckList = [];

    private bool _isPlayedOnce;

    public enum MusicJinglePlayModeType
    {
        Always = 0,
        OncePerBaseEnter = 1,
    }

    public void PlayJingle()
    {
        if (mainJingleEvent.IsPlaying || secondaryJingleEvent.IsPlaying || tutorialCheckList.Exists(static item => item.CheckState()))
            return;
        if (!_isPlayedOnce)
            mainJingleEvent.Play();
        else if (playModeType == MusicJinglePlayModeType.Always)
            secondaryJingleEvent.Play();
        _isPlayedOnce = true;
    }

    protected override void OnStarted()
    {
        InitSound();
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Add(InitSound);
        if (triggerType == TriggerType.ObjectStart)
            PlayJingle();
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Add(OnPlayerBaseEnter);
    }

    protected override void OnEntered(Collider other)
    {
        if (triggerType == TriggerType.ColliderTriggerEnter && other.IsPlayer())
            PlayJingle();
    }

    protected override void OnUpdate()
    {
        mainJingleEvent.UpdateAttributes(GameObject);
        secondaryJingleEvent.UpdateAttributes(GameObject);
    }

    protected override void OnDestroyed()
    {
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Remove(InitSound);
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Remove(OnPlayerBaseEnter);
        mainJingleEvent.Release();
        secondaryJingleEvent.Release();
    }

    private void InitSound()
    {
        mainJingleEvent.Init();
        secondaryJingleEvent.Init();
    }

    private void OnPlayerBaseEnter() => _isPlayedOnce &= playModeType == MusicJinglePlayModeType.Always;
}
