/*
 * Plays practice films through UniversalAdManager and writes down which of its callbacks come, in
 * order. Start sets up the film source and the manager, Show asks for a film, and Run lets the
 * game go on until the film has ended. Each callback leaves one word in _heard, so a missing,
 * doubled or misplaced call shows up in the comparison.
 */
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Advertising;

namespace Tests.Offers;

public sealed class VideoTests : HudFixture
{
    private readonly List<string> _heard = [];

    /// <summary>Whatever happens on the way, whoever asked for a film hears of one end, and only one that was watched is paid.</summary>
    [Theory]
    [InlineData(VideoMood.Plays, "", "success")]
    [InlineData(VideoMood.Plays, "close", "closed")]
    [InlineData(VideoMood.Plays, "click", "clicked success")]
    [InlineData(VideoMood.Plays, "show", "success")]
    [InlineData(VideoMood.Fails, "", "failed")]
    [InlineData(VideoMood.None, "", "")]
    public void A_film_has_one_end(VideoMood mood, string meanwhile, string heard)
    {
        var ads = Start(mood);
        Show(ads);
        Run(60);
        // Without a television window there is nothing to press, and the case just runs on.
        if (GameObject.FindFirst<TelevisionWindow>() is { } television)
            switch (meanwhile)
            {
                case "close":
                    // The second click must add nothing: "closed" is expected once.
                    television.closeButton.Click();
                    television.closeButton.Click();
                    break;
                case "click":
                    television.screen.Click();
                    break;
                case "show":
                    // Asks again with the same callbacks while the first film runs. Only one
                    // "success" may follow, so the second request gets no word of its own.
                    Show(ads);
                    break;
            }
        Run(500);
        Assert.Equal(heard, string.Join(' ', _heard));
        Assert.Empty(AbstractDialog.all);
        _ = Log.Entries;

        Run(180);
        // By now the next film must be ready, after a failed one too; only a source without films
        // stays unready.
        Assert.Equal(mood != VideoMood.None, ads.isRewardedVideoReady);
    }

    /// <summary>Otherwise an offer could end behind the film, or in the frame in which its gift comes. A question that halted the game, too, has just been answered.</summary>
    [Fact]
    public void The_game_stands_still_until_the_gift_is_there()
    {
        var ads = Start(VideoMood.Plays);
        new GameObject("game").Copy().AddComponent<GameplayManager>();
        new GameObject("timers").Copy().AddComponent<TimersManager>();
        // One second of game time, far less than the film takes. If the countdown ran on behind
        // the film, it would be over before the gift.
        TimersManager.SetTimer(this, 1, End);
        var left = 0f;
        var question = UIManager.AdNotReadyAlert()!;
        // Multiplying by the time scale checks two things at once. A countdown that ran on gives
        // less than 0.95, and a game still halted when the gift comes gives 0.
        ads.rewardedVideo.Show(() => left = TimersManager.RemainingTime(End) * Time.Scale);
        // Closed after the film was asked for, so that the answer to the question cannot set the
        // game going again behind the film.
        question.Close();
        Run(490);
        Assert.InRange(left, 0.95f, 1);
        Run(200);
        Assert.Equal(["over"], _heard);
    }

    [Fact]
    public void A_film_that_is_missing_fails_and_the_next_one_takes_its_turn()
    {
        // Puts a film that does not exist at the head of the window's list, so the first turn
        // fails and the second reaches a real one.
        Content.Add("windows/TelevisionWindow.xml", File.ReadAllText(Path.Combine(GameContent.Folder, "windows/TelevisionWindow.xml")).Replace("films=\"", "films=\"videos/Lost ", StringComparison.Ordinal));
        // The changed window must be known before Start builds anything from it.
        Host.Content.Refresh();
        var ads = Start(VideoMood.Plays);
        Show(ads);
        Run(200);
        Show(ads);
        Run(700);
        Assert.Equal(["failed", "success"], _heard);
        _ = Log.Entries;
    }

    private void End() => _heard.Add("over");

    private void Show(UniversalAdManager ads) => ads.rewardedVideo.Show(() => _heard.Add("success"), () => _heard.Add("failed"), () => _heard.Add("closed"), () => _heard.Add("clicked"));

    private UniversalAdManager Start(VideoMood mood)
    {
        // The film source has to be in place before Init and InitAds, and one short run follows
        // before a test asks for a film.
        OutsideServices.Videos = new PracticeVideos(mood) { Screen = TelevisionWindow.Play };
        PlayerLocalDataController.Instance.IsPersonalDataUsageDialogShowed.Value = true;
        var ads = Show("<UniversalAdManager/><InterstitialAdItem/><RewardedVideoAdItem/>").GetComponent<UniversalAdManager>()!;
        ads.Init();
        ads.InitAds();
        Run(1);
        return ads;
    }
}
