using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Menu;

/// <summary>What greets the player in the hub, with stand-ins for windows and offers that the game may not have yet.</summary>
public sealed class ArrivalTests : HudFixture
{
    private static readonly List<string> Opened = [];

    private readonly GameGUIManager _hud;
    private readonly HubWelcome _welcome;

    public ArrivalTests()
    {
        Opened.Clear();
        foreach (var name in (ReadOnlySpan<string>)["BattlePassMainWindow", "DailyRewardWindow", "RoguelikeModeWindow"])
            Content.Add($"windows/{name}.xml", $"<window name='{name}'><MessageBox windowTag='{name}'/><text name='header'/><text name='message'/><button name='backButton'/></window>");
        Host.Content.Refresh();

        _hud = Add<GameGUIManager>();
        _welcome = Add<HubWelcome>();
        Add<FreeMoment>();
        Add<PlayerDataManager>();
        Add<TutorialManager>();
        Add<GameplayManager>().mission = Add<BaseMission>();
        var levels = Add<LocationManager>();
        levels.locationGroupList = [Resources.Asset<LocationGroupData>("ClassicLevels")!];
        Run(2);
        InternetChecker.isDateTimeSyncronized = true;
        var tutorials = Data.Tutorial;
        tutorials.PrologueTutorialCompleted = tutorials.MainTutorialCompleted = tutorials.MainTutorialPart2Completed = tutorials.CarTutorialCompleted = true;
        tutorials.RoguelikeTutorialPart1Completed = true;
        Data.SetLastDailyReward(Device.UtcNow);
    }

    private static SaveData Data => PlayerDataManager.Data;

    /// <summary>Everything is due from the given candidate on; only the first may open.</summary>
    [Theory]
    [InlineData("announcement sale pack rating", "TutorialWindow")]
    [InlineData("daily sale pack rating", "DailyRewardWindow")]
    [InlineData("sale pack rating", "sale")]
    [InlineData("pack rating", "pack")]
    [InlineData("rating", "RateUsWindow")]
    [InlineData("", "")]
    public void One_window_opens_for_each_arrival(string due, string opened)
    {
        foreach (var candidate in due.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            MakeDue(candidate);
        _welcome.ShowWindows();
        Run(240);
        Assert.Equal(opened, string.Join(' ', AbstractDialog.all.Select(window => window.windowTag).Concat(Opened)));
    }

    [Fact]
    public void An_open_window_is_waited_for_and_the_controls_come_back()
    {
        MakeDue("rating");
        var player = _hud.joystick = new GameObject("stick").Copy().AddComponent<CanvasGroupView>();
        UIManager.MessageBox("", "result", closeByClick: false);
        _welcome.ShowWindows();
        _welcome.ShowWindows();
        Run(300);
        Assert.Equal((1, false), (AbstractDialog.all.Count, player.isShowingNow));
        UIManager.CloseWindow("MessageBox");
        Run(90);
        Assert.Equal("RateUsWindow", Assert.Single(AbstractDialog.all).windowTag);
    }

    /// <summary>A lesson has the player's attention; what is due comes after a minute of peace, but no offer jumps at him then.</summary>
    [Theory]
    [InlineData("daily pack", "DailyRewardWindow")]
    [InlineData("pack rating", "")]
    public void Who_has_just_learned_something_is_left_in_peace(string due, string opened)
    {
        TutorialManager.Instance!.StartTutorial<FastShopTutorial>();
        Run(10);
        TutorialManager.Instance.Cancel<FastShopTutorial>();
        foreach (var candidate in due.Split(' '))
            MakeDue(candidate);
        _welcome.ShowWindows();
        Run(50 * 60);
        Assert.Empty(AbstractDialog.all);
        Run(15 * 60);
        Assert.Equal(opened, string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag).Concat(Opened)));
    }

    /// <summary>Two kinds of prizes in a row keep him from walking; but who is always off again at once must get the gift, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_gift_of_the_day_waits_once_after_prizes_of_the_pass(bool stays)
    {
        MakeDue("daily");
        ComeWithPrizes();
        Run(50 * 60);
        Assert.Empty(AbstractDialog.all);
        if (!stays)
        {
            var home = GameplayManager.Instance!.mission;
            GameplayManager.Instance.mission = Add<FreeMission>();
            Run(15 * 60);
            GameplayManager.Instance.mission = home;
            ComeWithPrizes();
        }
        Run(stays ? 15 * 60 : 4 * 60);
        Assert.Equal("DailyRewardWindow", Assert.Single(AbstractDialog.all).windowTag);
    }

    [Fact]
    public void A_gift_that_was_closed_and_a_lesson_that_was_left_stand_in_nobodys_way()
    {
        Data.Tutorial.RoguelikeTutorialLocationIntroCompleted = Data.Tutorial.RoguelikeTutorialPortalsCompleted = true;
        MakeDue("daily");
        _welcome.ShowWindows();
        Run(240);
        Assert.True(TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Perks>());

        ComeAgain();
        Run(65 * 60); // he has just been told something
        Assert.Equal("DailyRewardWindow", Assert.Single(AbstractDialog.all).windowTag);
        UIManager.CloseWindow("DailyRewardWindow");
        Run(65 * 60);
        Assert.False(UIManager.IsActiveWindow("DailyRewardWindow"));
        Assert.True(TutorialManager.Instance.IsActiveNow<RoguelikeTutorial_Perks>());

        ComeAgain();
        Run(65 * 60);
        Assert.Equal("DailyRewardWindow", Assert.Single(AbstractDialog.all).windowTag);
    }

    /// <summary>Who had stopped playing in the middle of it found the way to his perks shut for the whole next day. An offer doesn't open in the middle of it either.</summary>
    [Theory]
    [InlineData("daily")]
    [InlineData("pack")]
    [InlineData("rating")]
    public void A_lesson_that_he_left_follows_in_peace_what_greets_him(string due)
    {
        Data.Tutorial.RoguelikeTutorialLocationIntroCompleted = Data.Tutorial.RoguelikeTutorialPortalsCompleted = true;
        PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value = true;
        MakeDue(due);
        _welcome.ShowWindows();
        Run(240);
        AbstractDialog.all.ToList().ForEach(static window => UIManager.CloseWindow(window.windowTag));
        Run(240);
        Assert.False(TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Perks>());
        Run(65 * 60);
        Assert.True(TutorialManager.Instance.IsActiveNow<RoguelikeTutorial_Perks>());
    }

    /// <summary>He took his gift beside the board of perks: the lesson began at once, and the pack opened over its first word.</summary>
    [Fact]
    public void A_pack_stays_away_from_a_lesson_that_began_before_it()
    {
        MakeDue("pack");
        Assert.True(_welcome.CheckAndOpenSuperPackOffer());
        TutorialManager.Instance!.StartTutorial<RoguelikeTutorial_Perks>();
        Run(120);
        Assert.Empty(Opened);
    }

    private void ComeAgain()
    {
        TutorialManager.Instance!.OnPlayerMoved();
        PlayerLocalDataController.Instance.SetBaseEnterCount(PlayerLocalDataController.Instance.GetBaseEnterCount() + 1);
        _welcome.ShowWindows();
    }

    private void ComeWithPrizes()
    {
        _hud.OpenBattlePassMainWindow("LevelUp");
        _welcome.ShowWindows();
        Run(3 * 60);
        UIManager.CloseWindow("BattlePassMainWindow");
    }

    private static T Add<T>() where T : Component, new() => new GameObject(typeof(T).Name).Copy().AddComponent<T>();

    private void MakeDue(string candidate)
    {
        switch (candidate)
        {
            case "announcement":
                Data.RoguelikeData.Tickets = 1;
                Data.Tutorial.RoguelikeTutorialPart1Completed = false;
                break;
            case "daily":
                PlayerLocalDataController.Instance.SetBaseEnterCount(2);
                Data.SetLastDailyReward(Device.UtcNow.AddDays(-1));
                break;
            case "sale":
                Add<Sale>();
                break;
            case "pack":
                Add<Pack>();
                break;
            case "rating":
                RateUsWindow.passedWavesCount = 1;
                Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, [99, 99, 99, 99]);
                break;
        }
    }

    private sealed class Sale : BigSaleOffer
    {
        public override bool CanActivate() => true;

        public override void OpenWindow() => Opened.Add("sale");
    }

    private sealed class Pack : SuperPackOffer
    {
        public override bool CanActivate() => true;

        public override void OpenWindow() => Opened.Add("pack");
    }
}
