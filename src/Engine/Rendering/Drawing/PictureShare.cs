namespace Engine.Rendering;

/// <summary>Which share of the window's width and height the world is drawn with, so that a weak card keeps up with a large window.
/// It falls at once and grows slowly, and only as far as the card's own times allow: to try it and take it back would pump.</summary>
public sealed class PictureShare
{
    private const float Step = 0.05f;

    // Shares of a frame's time. What is left is for the interface, and for the next enemy.
    private const float Enough = 0.8f;
    private const float EnoughToGrow = 0.75f;
    private const float Late = 1.1f;

    private const float LookTime = 0.5f;
    private const int FewestFrames = 5;
    private const int CalmLooks = 4;
    private const int Underway = 4; // frames that the card has begun before it hears of a change

    private readonly float _least;
    private readonly float _most;
    private readonly List<float> _drawn = new(256);
    private readonly List<float> _frames = new(256);
    private float _looked;
    private int _toSkip;
    private int _calm;

    /// <param name="least">Below this one sees single pixels.</param>
    /// <param name="most">What the level of quality gives.</param>
    public PictureShare(float least, float most) => (_least, _most, Now) = (Math.Min(least, most), most, most);

    public float Now { get; private set; }

    /// <summary>The times of a frame in seconds. What counts is the usual one: a long frame now and then has other reasons.</summary>
    /// <param name="drawn">How long the card drew the world.</param>
    /// <param name="frame">How long the frame lasted.</param>
    /// <param name="wanted">How long it should last.</param>
    public void Follow(float drawn, float frame, float wanted)
    {
        if (_toSkip-- > 0)
            return;
        _drawn.Add(drawn);
        _frames.Add(frame);
        _looked += frame;
        if (_drawn.Count < FewestFrames || _looked < LookTime)
            return;
        _looked = 0;
        var isLate = TakeUsual(_frames) > wanted * Late; // by itself it may be the processor's fault
        var load = TakeUsual(_drawn) / wanted;
        if (isLate && load > Enough)
            Change(MathF.Floor(Now * MathF.Sqrt(Enough / load) / Step) * Step);
        else if (load * MathF.Pow(Larger / Now, 2) > EnoughToGrow)
            _calm = 0;
        else if (++_calm >= CalmLooks)
            Change(Larger);
    }

    private float Larger => Math.Min(_most, Now + Step);

    private void Change(float share)
    {
        Now = Math.Clamp(share, _least, _most);
        _calm = 0;
        _toSkip = Underway;
    }

    private static float TakeUsual(List<float> times)
    {
        times.Sort();
        var usual = times[times.Count / 2];
        times.Clear();
        return usual;
    }
}
