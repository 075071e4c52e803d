using Engine.Rendering;

namespace Tests.Rendering;

/// <summary>The world's picture fits the card: a card is feigned that needs the same time for each pixel.</summary>
public sealed class PictureShareTests
{
    private const float Wanted = 1f / 60;

    /// <param name="full">Milliseconds for the whole window.</param>
    /// <param name="game">What the processor takes for a frame.</param>
    [Theory]
    [InlineData(6, 8, 1, 1)]
    [InlineData(15, 8, 1, 1)]
    [InlineData(6, 40, 1, 1)] // slow, but not by its pixels
    [InlineData(22, 8, 0.7f, 0.8f)]
    [InlineData(40, 8, 0.5f, 0.6f)]
    [InlineData(200, 8, 0.5f, 0.5f)]
    public void It_is_as_large_as_the_card_can_draw_in_time_and_then_stays(float full, float game, float least, float most)
    {
        var share = new PictureShare(0.5f, 1);
        Play(share, 3, _ => full, game);
        var settled = share.Now;
        Assert.InRange(settled, least - 0.001f, most + 0.001f);
        Assert.Equal(0, Play(share, 120, _ => full, game));
    }

    [Fact]
    public void A_fight_that_comes_and_goes_makes_it_fall_at_once_and_grow_slowly()
    {
        var share = new PictureShare(0.5f, 1);
        Play(share, 20, static _ => 10, game: 5);
        Assert.Equal(1, share.Now);
        Play(share, 1.5f, static _ => 30, game: 5);
        Assert.InRange(share.Now, 0.5f, 0.7f);
        var low = share.Now;
        Play(share, 1.5f, static _ => 10, game: 5);
        Assert.Equal(low, share.Now);
        Play(share, 30, static _ => 10, game: 5);
        Assert.Equal(1, share.Now, 0.001f);
    }

    /// <summary>Turning about among enemies changes the work from second to second.</summary>
    [Fact]
    public void It_does_not_pump()
    {
        var share = new PictureShare(0.5f, 1);
        var chance = new Random(1);
        float Work(float time) => (25 + 8 * MathF.Sin(time * 2)) * (0.85f + 0.3f * chance.NextSingle());
        Play(share, 5, Work, game: 8);
        Assert.InRange(Play(share, 60, Work, game: 8), 0, 4);
    }

    [Fact]
    public void Single_long_frames_change_nothing()
    {
        var share = new PictureShare(0.5f, 1);
        for (var i = 0; i < 3000; i++)
            share.Follow(i % 5 == 0 ? 0.08f : 0.01f, i % 5 == 0 ? 0.15f : Wanted, Wanted);
        Assert.Equal(1, share.Now);
    }

    /// <summary>Answers how often it changed.</summary>
    private static int Play(PictureShare share, float seconds, Func<float, float> full, float game)
    {
        var changes = 0;
        for (var time = 0f; time < seconds;)
        {
            var before = share.Now;
            var drawn = full(time) / 1000 * before * before;
            var frame = Math.Max(Wanted, Math.Max(drawn + 0.001f, game / 1000));
            share.Follow(drawn, frame, Wanted);
            time += frame;
            if (share.Now != before)
                changes++;
        }
        return changes;
    }
}
