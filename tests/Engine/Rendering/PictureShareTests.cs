using Engine.Rendering;

namespace Tests.Rendering;

/// <summary>The world's picture fits the card: a card is feigned that needs the same time for each pixel.</summary>
public sealed class PictureShareTests
{
    private const float Wanted = 1f / 60;

    /// <param name="full">Milliseconds for the whole window.</param>
    /// <param name="game">What the processor takes for a frame.</param>
    /// <param name="largest">What can be drawn in time.</param>
    [Theory]
    [InlineData(6, 8, 1)]
    [InlineData(15, 8, 1)]
    [InlineData(6, 40, 1)] // slow, but not by its pixels
    [InlineData(22, 8, 0.8f)]
    [InlineData(32, 8, 0.7f)]
    [InlineData(200, 8, 0.5f)]
    public void It_is_the_largest_that_the_card_can_draw_in_time_and_stays(float full, float game, float largest)
    {
        foreach (var first in (ReadOnlySpan<float>)[1, 0.5f])
        {
            var share = new PictureShare(0.5f, 1, first);
            Play(share, 50, _ => full, game);
            Assert.InRange(share.Now, largest - 0.051f, largest + 0.001f);
            Assert.InRange(Play(share, 50, _ => full, game), 0, 2);
        }
    }

    /// <summary>Who misses the screen's next picture waits for the one after it: a little too late costs half of the frames.</summary>
    /// <param name="rate">Pictures that the screen shows in a second.</param>
    [Theory]
    [InlineData(30, 32, 1)]
    [InlineData(50, 18, 1)]
    [InlineData(60, 18, 0.9f)]
    [InlineData(60, 22, 0.8f)]
    [InlineData(60, 40, 0.6f)]
    [InlineData(75, 15, 0.9f)]
    [InlineData(144, 18, 0.8f)]
    [InlineData(240, 20, 0.85f)]
    public void It_keeps_up_with_a_screen_that_frames_wait_for(float rate, float full, float largest)
    {
        var share = new PictureShare(0.5f, 1, 1);
        Play(share, 50, _ => full, game: 8, refresh: 1 / rate);
        Assert.InRange(share.Now, largest - 0.051f, largest + 0.001f);
        Assert.InRange(Play(share, 50, _ => full, game: 8, refresh: 1 / rate), 0, 2);
    }

    [Fact]
    public void Waves_that_come_and_go_find_it_small_enough()
    {
        var share = new PictureShare(0.5f, 1, 1);
        float Waves(float time) => time % 30 < 15 ? 30 : 10;
        Play(share, 30, Waves, game: 5);
        Assert.InRange(Play(share, 300, Waves, game: 5), 0, 24); // ten waves, and only some of them bring a trial
        share.Forget();
        Play(share, 30, static _ => 10, game: 5);
        Assert.Equal(1, share.Now);
    }

    /// <summary>Looking around among enemies changes the work from second to second.</summary>
    [Fact]
    public void It_does_not_pump()
    {
        var share = new PictureShare(0.5f, 1, 1);
        var chance = new Random(1);
        float Work(float time) => (25 + 8 * MathF.Sin(time * 2)) * (0.85f + 0.3f * chance.NextSingle());
        Play(share, 10, Work, game: 8);
        Assert.InRange(Play(share, 60, Work, game: 8), 0, 3);
    }

    [Fact]
    public void Single_long_frames_change_nothing()
    {
        var share = new PictureShare(0.5f, 1, 1);
        for (var i = 0; i < 3000; i++)
            share.Follow(i % 5 == 0 ? 0.08f : 0.01f, i % 5 == 0 ? 0.15f : Wanted, Wanted, isTurning: true);
        Assert.Equal(1, share.Now);
    }

    /// <summary>A still eye would see it: a larger picture has time, a smaller one comes by and by.</summary>
    [Fact]
    public void It_changes_while_the_eye_turns()
    {
        var share = new PictureShare(0.5f, 1, 0.5f);
        Assert.Equal(0, Play(share, 30, static _ => 10, game: 5, turnsEach: float.PositiveInfinity));
        Play(share, 30, static _ => 10, game: 5, turnsEach: 0.5f);
        Assert.Equal(1, share.Now);
        Play(share, 1.2f, static _ => 100, game: 5, turnsEach: float.PositiveInfinity);
        Assert.InRange(share.Now, 0.85f, 0.95f);
        Play(share, 5, static _ => 100, game: 5, turnsEach: float.PositiveInfinity);
        Assert.Equal(0.5f, share.Now);
    }

    /// <summary>Answers how often it changed.</summary>
    /// <param name="turnsEach">Seconds between two turns of the eye.</param>
    /// <param name="refresh">How long the screen shows each picture, if frames wait for the next.</param>
    private static int Play(PictureShare share, float seconds, Func<float, float> full, float game, float turnsEach = 0.3f, float refresh = 0)
    {
        var changes = 0;
        for (float time = 0, turned = 0; time < seconds;)
        {
            var before = share.Now;
            var drawn = full(time) / 1000 * before * before;
            var work = Math.Max(drawn + 0.001f, game / 1000);
            var frame = refresh > 0 ? refresh * MathF.Ceiling(work / refresh) : Math.Max(Wanted, work);
            var isTurning = time - turned >= turnsEach;
            share.Follow(drawn, frame, Math.Max(Wanted, refresh * 0.95f), isTurning, refresh);
            time += frame;
            if (isTurning)
                turned = time;
            if (share.Now != before)
                changes++;
        }
        return changes;
    }
}
