namespace Korvath;

/// <summary>The sounds of the cleaning robot: wheels, engine, and a curse when it is shot at.</summary>
public class RobotCleaner : Component
{
    private const float StandingPitch = 0.5f;
    private const float LeastSpeed = 0.3f; // metres a second; below it the robot turns on the spot

    public SoundEventItem movingLoopEvent = new();
    public SoundEventItem engineLoopEvent = new();
    public SoundEventItem rotationEvent = new();
    public SoundEventItem hitCurseEvent = new();

    private SoundEventItem[] _sounds = [];
    private Vector3 _prevPos;
    private float _pitch;

    private static MediaManager? _media => MediaManager.Instance.OrNone();

    public void PlayRotationSound() => PlayOnce(rotationEvent);

    /// <summary>Somebody has shot at it.</summary>
    public void PlayHitCurseSound() => PlayOnce(hitCurseEvent);

    protected override void OnCreated()
    {
        _sounds = [movingLoopEvent, engineLoopEvent, rotationEvent, hitCurseEvent];
        _prevPos = Transform.Position;
        InitSound();
        _media?.onSoundBanksUpdate.Add(InitSound);
    }

    protected override void OnUpdate()
    {
        if (movingLoopEvent.IsPlaying)
        {
            var isMoving = Vector3.Distance(Transform.Position, _prevPos) > LeastSpeed * Time.Delta;
            _pitch += ((isMoving ? 1 : StandingPitch) - _pitch) * Math.Min(Time.Delta, 1);
            movingLoopEvent.Instance.SetParameter("pitch", _pitch);
        }
        _prevPos = Transform.Position;
        foreach (var sound in _sounds)
            sound.UpdateAttributes(GameObject);
        PlayOnce(movingLoopEvent);
        PlayOnce(engineLoopEvent);
    }

    protected override void OnDisabled()
    {
        foreach (var sound in _sounds)
            sound.Stop(SoundStop.AtOnce);
    }

    protected override void OnDestroyed()
    {
        _media?.onSoundBanksUpdate.Remove(InitSound);
        foreach (var sound in _sounds)
            sound.Release();
    }

    private static void PlayOnce(SoundEventItem sound)
    {
        if (!sound.IsPlaying)
            sound.Play();
    }

    private void InitSound()
    {
        foreach (var sound in _sounds)
            sound.Init();
    }
}
