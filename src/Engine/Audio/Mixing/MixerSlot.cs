using Engine.Audio.Synthesis;

namespace Engine.Audio.Mixing;

/// <summary>How a sound arrives at the two ears.</summary>
/// <param name="Rate">1 at the authored pitch.</param>
/// <param name="Clearness">1 as authored; towards 0 the treble is lost.</param>
internal readonly record struct Hearing(float Left, float Right, float Rate, float Clearness);

/// <summary>A place in the mixer for one sound. The game says what is to be heard, the mixer's thread follows.</summary>
internal sealed class MixerSlot
{
    private const int LoopRise = 32; // frames in which a loop rises, or its start would click; too few to soften what it strikes

    private RenderedSound _sound = null!;
    private double _place;
    private bool _isLoop;
    private int _rise;
    private Hearing _live;
    private float _lastLeft;
    private float _lastRight;
    private volatile bool _isBusy;
    private volatile bool _isReleased;

    public bool IsBusy => _isBusy;

    /// <summary>Who got the slot last; only the game's thread asks.</summary>
    public object? Owner { get; private set; }

    /// <summary>The name of the sound, for whoever hears the parts of the mix.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Counts the sounds that were given to this slot.</summary>
    public int Turn { get; private set; }

    /// <summary>How it shall sound, reached within one block so that nothing clicks.</summary>
    public Hearing Target { get; set; }

    /// <summary>Only for a slot that isn't busy.</summary>
    /// <param name="isSharp">At full volume, as a sound's own start must be; one that is joined later fades in.</param>
    public void Begin(object owner, string name, RenderedSound sound, double place, bool isSharp, bool isLoop, in Hearing hearing)
    {
        (Owner, Name) = (owner, name);
        Turn++;
        (_sound, _place, _isLoop, Target) = (sound, place, isLoop, hearing);
        _live = isSharp && !isLoop ? hearing : hearing with { Left = 0, Right = 0 };
        _rise = isSharp && isLoop ? LoopRise : int.MaxValue;
        (_lastLeft, _lastRight) = (0, 0);
        _isReleased = false;
        _isBusy = true;
    }

    /// <summary>Fades out within a block and makes the slot free again.</summary>
    public void End() => _isReleased = true;

    public void MixInto(Span<float> ears)
    {
        var frames = ears.Length / 2;
        var isEnding = _isReleased;
        var target = isEnding ? Target with { Left = 0, Right = 0 } : Target;
        var (left, right) = (_live.Left, _live.Right);
        var rise = Math.Min(frames, _rise);
        var (leftStep, rightStep) = ((target.Left - left) / rise, (target.Right - right) / rise);
        var samples = _sound.Samples;
        var (count, second) = (_sound.Count, _sound.Channels - 1);
        var clearness = target.Clearness;
        for (var i = 0; i < frames; i++)
        {
            var at = (int)_place;
            if (at >= count)
            {
                if (!_isLoop)
                {
                    _isBusy = false;
                    return;
                }
                _place -= count;
                at = (int)_place;
            }
            var next = at + 1 < count ? at + 1 : _isLoop ? 0 : at;
            var share = (float)(_place - at);
            var (one, two) = (at << second, next << second);
            _lastLeft += clearness * (float.Lerp(samples[one], samples[two], share) - _lastLeft);
            _lastRight += clearness * (float.Lerp(samples[one + second], samples[two + second], share) - _lastRight);
            ears[i * 2] += _lastLeft * left;
            ears[i * 2 + 1] += _lastRight * right;
            if (i < rise)
                (left, right) = (left + leftStep, right + rightStep);
            _place += target.Rate;
        }
        (_live, _rise) = (target, int.MaxValue);
        if (isEnding)
            _isBusy = false;
    }
}
