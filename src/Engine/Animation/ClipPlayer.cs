using Engine.Content;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Plays one clip on the objects below its own, without a machine. Hiding the object brings back its authored pose.</summary>
public sealed class ClipPlayer : Component
{
    [Authored, Optional] private Clip? clip;
    [Authored] private bool playOnShow;

    private readonly List<string> _calls = [];
    private CallReceivers? _receivers;
    private Rig? _rig;
    private bool _isInWindow;
    private double _passes; // played since the start

    public Clip? Clip
    {
        get => clip;
        set
        {
            if (ReferenceEquals(clip, value))
                return;
            _rig?.Restore();
            _rig = null;
            clip = value;
            _passes = 0;
        }
    }

    public bool PlayOnShow
    {
        get => playOnShow;
        set => playOnShow = value;
    }

    public bool IsPlaying { get; private set; }

    /// <summary>A clip has begun, and nothing has moved yet.</summary>
    internal bool IsUnposed => IsPlaying && _passes == 0;

    /// <summary>Seconds of one pass; 0 without a clip.</summary>
    public float Length => clip?.Length ?? 0;

    /// <summary>Seconds since the start of the pass. Writing it shows that moment at once, also while nothing plays.</summary>
    public float Time
    {
        get => Share * Length;
        set
        {
            if (clip is null || !float.IsFinite(value))
                return;
            _passes = Math.Clamp(value / clip.Length, 0, 1);
            Pose();
        }
    }

    /// <summary>Pace, 1 is normal.</summary>
    public float Speed { get; set => field = float.IsFinite(value) && value >= 0 ? value : field; } = 1;

    private float Share => (float)(clip is { IsLooping: true } ? _passes - Math.Floor(_passes) : _passes);

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        _passes = 0;
        IsPlaying = clip is not null;
    }

    public void Play(Clip another)
    {
        Clip = another;
        Play();
    }

    /// <summary>The objects stay in the pose of this moment.</summary>
    public void Stop() => IsPlaying = false;

    internal void Animate()
    {
        if (!IsPlaying || clip is null)
            return;
        var before = _passes;
        _passes += (_isInWindow ? Scenes.Time.RealDelta : Scenes.Time.Delta) * Speed / clip.Length;
        clip.CallsBetween(before, _passes, _calls);
        if (!clip.IsLooping && _passes > 1)
        {
            _passes = 1;
            IsPlaying = false;
        }
        Pose();
    }

    internal void TellCalls()
    {
        if (_calls.Count == 0)
            return;
        _receivers ??= new CallReceivers(GameObject);
        for (var i = 0; i < _calls.Count && IsActiveAndEnabled; i++)
            _receivers.Call(_calls[i]);
        _calls.Clear();
    }

    protected internal override void OnEnabled()
    {
        _isInWindow = Canvas.IsAround(this);
        if (playOnShow)
            Play();
    }

    internal override void OnHidden()
    {
        Stop();
        _calls.Clear();
        _rig?.Restore();
    }

    private void Pose()
    {
        if (clip is null)
            return;
        _rig ??= new Rig(Transform, [clip]);
        _rig.Begin();
        _rig.Add(clip, Share, 1);
        _rig.EndLayer(1, null);
        _rig.Write();
    }
}
