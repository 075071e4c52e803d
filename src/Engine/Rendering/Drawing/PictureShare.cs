namespace Engine.Rendering;

/// <summary>
/// Which share of the window's width and height the world is drawn with, so that a weak card keeps up with a large window: the largest that does.
/// It grows by trial. What was once too large isn't tried again soon, or it would pump, and it changes while the eye turns or in small steps, so that nobody sees it.
/// </summary>
public sealed class PictureShare
{
    private const int Steps = 20;

    // Parts of the time that a frame should last.
    private const float Late = 1.04f;
    private const float Enough = 0.95f;

    /// <summary>Less than this part of a late frame can't be the pixels' fault.</summary>
    private const float LeastFault = 0.7f;

    private const float Arrival = 3; // seconds in which a card learns to draw a new place, and says nothing about its pace
    private const float LookTime = 0.5f;
    private const int FewestFrames = 5;
    private const int CalmLooks = 4;
    private const int Underway = 4; // frames that the card has begun before it hears of a change

    /// <summary>Share of a refresh that a late frame may have waited for the screen.</summary>
    private const float LongestWait = 0.8f;

    private const float Slide = 0.2f; // seconds between two small steps down while the eye is still; up there is time to wait for a turn
    private const float FirstRetry = 10;
    private const float LongestRetry = 600;

    private readonly int _least;
    private readonly int _most;
    private readonly List<float> _drawn = new(256);
    private readonly List<float> _frames = new(256);
    private float _arriving = Arrival;
    private float _looked;
    private int _toSkip;
    private int _calm;
    private int _now;
    private int _next;
    private float _waited;
    private int _tooLarge = int.MaxValue;
    private float _untilRetry;
    private float _retry = FirstRetry;

    /// <param name="least">Below this one sees single pixels.</param>
    /// <param name="most">What the level of quality gives.</param>
    /// <param name="first">Where it begins.</param>
    public PictureShare(float least, float most, float first)
    {
        _most = (int)MathF.Round(most * Steps);
        _least = Math.Min(_most, (int)MathF.Ceiling(least * Steps));
        _now = _next = Fitting(first);
    }

    public float Now => (float)_now / Steps;

    /// <summary>How long the card drew the world when one last looked; 0 before.</summary>
    public float Drawn { get; private set; }

    /// <summary>The times of a frame in seconds. What counts is the usual one: a long frame now and then has other reasons.</summary>
    /// <param name="drawn">How long the card drew the world.</param>
    /// <param name="frame">How long the frame lasted.</param>
    /// <param name="wanted">How long it should last.</param>
    /// <param name="isTurning">All of the picture moves at once.</param>
    /// <param name="refresh">How long the screen shows each picture, where frames wait for the next.</param>
    public void Follow(float drawn, float frame, float wanted, bool isTurning, float refresh = 0)
    {
        _untilRetry -= frame;
        if ((_arriving -= frame) > 0)
            return;
        _waited += frame;
        if (_next != _now && isTurning)
            (_now, _toSkip) = (_next, Underway);
        else if (_next < _now && _waited > Slide)
            (_now, _waited, _toSkip) = (_now - 1, 0, Underway);
        if (_toSkip-- > 0 || _next < _now)
            return;
        _drawn.Add(drawn);
        _frames.Add(refresh > 0 ? Math.Max(drawn, frame - refresh * LongestWait) : frame);
        _looked += frame;
        if (_drawn.Count < FewestFrames || _looked < LookTime)
            return;
        _looked = 0;
        Drawn = TakeUsual(_drawn);
        Judge(TakeUsual(_frames), refresh > 0 ? InRefreshes(wanted, refresh) : wanted);
    }

    /// <summary>In a new place there is more or less to draw: what was too large may not be so now.</summary>
    public void Forget() => (_tooLarge, _retry, _arriving) = (int.MaxValue, FirstRetry, Arrival);

    private void Judge(float frame, float wanted)
    {
        if (frame > wanted * Late && Drawn > frame * LeastFault)
            Shrink(wanted - (frame - Drawn));
        else if (!CanGrow(wanted))
            _calm = 0;
        else if (++_calm >= CalmLooks)
            Change(_now + 1);
    }

    private bool CanGrow(float wanted) =>
        _now < _most && (_now + 1 < _tooLarge || _untilRetry <= 0) && Drawn * MathF.Pow((_now + 1f) / _now, 2) < wanted * Enough;

    /// <summary>Reckons as if all of the card's time went into pixels, so it never falls too low; the next look may go on.</summary>
    private void Shrink(float available)
    {
        if (_now == _least)
            return;
        Change(Math.Min(_now - 1, Fitting(Now * MathF.Sqrt(Math.Max(0, available) / Drawn))));
        (_tooLarge, _untilRetry) = (_next + 1, _retry);
        _retry = Math.Min(_retry * 2, LongestRetry);
    }

    private void Change(int next) => (_next, _waited, _calm) = (next, 0, 0);

    private int Fitting(float share) => Math.Clamp((int)(share * Steps + 0.01f), _least, _most);

    /// <summary>The wanted time in whole refreshes, at least one.</summary>
    private static float InRefreshes(float wanted, float refresh) => refresh * Math.Max(1, MathF.Floor(wanted / refresh + 0.05f));

    /// <summary>What two of three times don't exceed.</summary>
    private static float TakeUsual(List<float> times)
    {
        times.Sort();
        var usual = times[times.Count * 2 / 3];
        times.Clear();
        return usual;
    }
}
