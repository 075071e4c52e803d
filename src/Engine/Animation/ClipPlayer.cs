using Engine.Content;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Plays one clip on the objects below its own, without a machine.</summary>
public sealed class ClipPlayer : Component
{
    [Authored] private Clip? clip;
    [Authored] private bool playOnShow = true;

    private float _time;

    public Clip? Clip
    {
        get => clip;
        set
        {
            clip = value;
            _time = 0;
        }
    }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds of one pass; 0 without a clip.</summary>
    public float Length => clip?.Length ?? 0;

    /// <summary>Seconds since the start of the pass; writing it shows that moment, also while nothing plays.</summary>
    public float Time
    {
        get => _time;
        set => _time = float.IsFinite(value) ? Math.Clamp(value, 0, Length) : _time;
    }

    /// <summary>Pace, 1 is normal.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        _time = 0;
        IsPlaying = clip is not null;
    }

    public void Play(Clip another)
    {
        Clip = another;
        Play();
    }

    /// <summary>The objects stay in the pose of this moment.</summary>
    public void Stop() => IsPlaying = false;

    protected internal override void OnEnabled()
    {
        if (playOnShow)
            Play();
    }

    protected internal override void OnDisabled() => Stop();
}
