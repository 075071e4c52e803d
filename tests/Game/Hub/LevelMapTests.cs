using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Korvath;

namespace Tests.Hub;

/// <summary>Five levels: the first is open, the others each wait for something else.</summary>
public sealed class LevelMapTests : HudFixture
{
    private const LocationGroupType Classic = LocationGroupType.Classic;

    private readonly LocationManager _levels;

    public LevelMapTests()
    {
        Content.Add("data/trial/TrialWaves.xml", "<StoryModeLocationData><zombieWaves wave='1'/><zombieWaves wave='2'/><zombieWaves wave='3'/></StoryModeLocationData>")
            .Add("data/trial/TrialEngine.xml", "<CarDetailData detailType='Engine' iconSpriteName='icon_gear'/>")
            .Add("data/trial/Trial0.xml", "<LocationDataContainer hasStoryMode='false' isAlwaysOpened='true'/>")
            .Add("data/trial/Trial1.xml", Level(1, "LOCATION_FARM", "isAlwaysOpened='true'"))
            .Add("data/trial/Trial2.xml", Level(2, "LOCATION_STREET", ""))
            .Add("data/trial/Trial3.xml", Level(3, "LOCATION_ICE_CAVE", "unlockType='InstallCarDetail' carDetailType='Engine'"))
            .Add("data/trial/Trial4.xml", Level(4, "LOCATION_CASTLE", "unlockType='CompleteTimeMachine'"))
            .Add("data/trial/Trial5.xml", Level(5, "LOCATION_METRO", "unlockType='InstallCarDetailAndPlayPreviousLocation' carDetailType='Engine'"))
            .Add("data/trial/TrialGroup.xml", "<LocationGroupData locationsList='Trial0 Trial1 Trial2 Trial3 Trial4 Trial5'/>")
            .Add("data/trial/TrialHard1.xml", Level(1, "LOCATION_FARM", "isAlwaysOpened='true'"))
            .Add("data/trial/TrialHard2.xml", Level(2, "LOCATION_STREET", "unlockType='InstallCarDetail' carDetailType='Engine'"))
            .Add("data/trial/TrialHardGroup.xml", "<LocationGroupData locationGroupType='Hardcore' locationsList='Trial0 TrialHard1 TrialHard2'/>")
            .Add("data/trial/TrialLate1.xml", Level(1, "LOCATION_CASTLE", "unlockType='CompleteTimeMachine'"))
            .Add("data/trial/TrialLateGroup.xml", "<LocationGroupData locationGroupType='TimeShifting' locationsList='Trial0 TrialLate1'/>");
        Show("<object name='game'><GameGUIManager/><GameplayManager/><LocationManager locationGroupList='TrialGroup'/><CarBuildManager><detailsList data='TrialEngine'/></CarBuildManager></object>");
        _levels = LocationManager.Instance!;
        _levels.InitLocationGroupsData();
    }

    private static Locations Saved => PlayerDataManager.Data.Locations;

    private static LevelMapWindow Map => LevelMapWindow.Instance!;

    [Fact]
    public void Cards_say_what_was_done_and_what_is_missing()
    {
        Saved.SetStoryWavesOnLevels(Classic, 1, 3);
        Open();
        Assert.Equal(["2/3 waves", "Complete \"Farm\"", "Need to install", "Build a Time Machine", "Need to install"], Cards().Select(static card => card.infoText.Content));
        Assert.Equal([false, true, true, true, true], Cards().Select(static card => card.lockIconRoot.ActiveSelf));
        Assert.Equal([false, false, true, false, false], Cards().Select(static card => card.detailIcon.GameObject.ActiveSelf));
        Assert.True(Map.enterButton.button.Interactable);

        Map.scrollRectSnap.GoToElement(1, true);
        Run(5);
        Assert.False(Map.enterButton.button.Interactable);
        Assert.False(Saved.IsLevelOpened(Classic, 2));
    }

    [Fact]
    public void What_has_opened_and_what_is_done_shows_itself_once()
    {
        Saved.SetStoryWavesOnLevels(Classic, 1, 4);
        Open();
        Map.enterButton.button.Click(); // by its key, which no blocker holds back
        Run(320);
        Assert.Equal("FREE PLAY", Cards()[0].infoText.Content);
        Assert.True(Saved.IsLevelCompleteAnimationPlayed(Classic, 1));
        Assert.Equal("0/3 waves", Cards()[1].infoText.Content);
        Assert.False(Cards()[1].lockIconRoot.ActiveSelf);
        Assert.True(Saved.IsLevelOpened(Classic, 2));
        Assert.True(Map.enterButton.button.Interactable);
        Assert.False(Map.blocker.ActiveSelf);

        Close();
        Open();
        Assert.False(Map.blocker.ActiveSelf);
        Assert.DoesNotContain(Cards(), static card => card.NeedsUnlockAnimation || card.NeedsCompleteAnimation);
    }

    /// <summary>He knows that he has won, and wants the next one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_hurries_the_news(bool byFinger)
    {
        Saved.SetStoryWavesOnLevels(Classic, 1, 4);
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        Open();
        var device = Host.System<InputSystem>().CreateSource();
        if (byFinger)
            device.Touch(1, new Vector2(300, 100));
        else
            device.Press(Key.Enter);
        Run(2);
        device.LetGo();
        Run(75);
        Assert.Equal((false, true, true), (Map.blocker.ActiveSelf, Cards()[1]._selected, Map.enterButton.button.Interactable));
        Assert.DoesNotContain(Cards(), static card => card.NeedsUnlockAnimation || card.NeedsCompleteAnimation);
    }

    /// <summary>Another group has news too; it isn't where he plays. After his win the page stays, and the next visit begins with them.</summary>
    [Theory]
    [InlineData("nothing", Classic)]
    [InlineData("Enter", Classic)] // he wants to play on
    [InlineData("MouseLeft", Classic)] // on ENTER
    [InlineData("a finger", Classic)]
    [InlineData("D", LocationGroupType.Hardcore)]
    public void News_of_another_group_never_turn_the_page_under_who_reads_or_presses(string pressed, LocationGroupType last)
    {
        foreach (var group in (string[])["TrialHardGroup", "TrialLateGroup"])
            _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>(group)!);
        _levels.InitLocationGroupsData();
        Saved.SetStoryWavesOnLevels(Classic, 1, 4);
        CarBuildManager.Instance!.detailsList[0].isShown = true;
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        Open();
        Assert.Equal([Classic], Watch());
        Assert.Equal([false, true, false, false, false], Cards().Select(static card => card._selected));
        Assert.Equal([false, true, false], Map.categoryButtonsManager.buttonsList.Select(static tab => tab.notification.ActiveSelf));
        Close();
        Open();
        Assert.Equal(LocationGroupType.Hardcore, _levels.currentLocationGroupType);
        Run(15);
        var corners = Map.enterButton.button.Rect.GetWorldCorners();
        var enter = new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2;
        var device = Host.System<InputSystem>().CreateSource();
        if (pressed == "a finger")
            device.Touch(1, enter);
        else if (pressed == "MouseLeft")
            device.PlaceMouse(enter);
        if (Enum.TryParse<Key>(pressed, out var key))
            device.Press(key);
        Run(2);
        device.LetGo();
        Assert.Equal(last, Watch()[^1]);
        Assert.False(Map.blocker.ActiveSelf);
        if (last == Classic)
            Assert.Equal([false, true, false, false, false], Cards().Select(static card => card._selected));

        List<LocationGroupType> Watch()
        {
            var groups = new List<LocationGroupType>();
            for (var i = 0; i < 80; i++)
            {
                Run(10);
                if (groups.LastOrDefault(LocationGroupType.Base) != _levels.currentLocationGroupType)
                    groups.Add(_levels.currentLocationGroupType);
            }
            return groups;
        }
    }

    /// <summary>His story went on behind a tab that he had no reason to press.</summary>
    [Fact]
    public void With_a_whole_group_won_the_map_turns_to_what_is_left_until_he_turns_back()
    {
        _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>("TrialHardGroup")!);
        _levels.InitLocationGroupsData();
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        for (var level = 1; level <= 5; level++)
            Saved.SetStoryWavesOnLevels(Classic, level, 4);
        Open();
        Assert.Equal(Classic, _levels.currentLocationGroupType); // where his victory is
        Run(800);
        Assert.Equal((LocationGroupType.Hardcore, false), (_levels.currentLocationGroupType, Map.blocker.ActiveSelf));
        Saved.SetLevelCompleteAnimationPlayed(Classic, 5, false);
        Map.OnLocationCategorySelected(Classic);
        Run(800);
        Assert.Equal(Classic, _levels.currentLocationGroupType);
        Close();
        Open();
        Run(300);
        Assert.Equal(Classic, _levels.currentLocationGroupType);
    }

    /// <summary>He wanted to read what is there and what he lacks, and the page was turned back under his eyes.</summary>
    [Fact]
    public void Who_looks_at_a_group_that_is_still_shut_may_read_on()
    {
        _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>("TrialLateGroup")!);
        _levels.InitLocationGroupsData();
        Open();
        Map.OnLocationCategorySelected(LocationGroupType.TimeShifting);
        Run(300);
        Assert.Equal((LocationGroupType.TimeShifting, false), (_levels.currentLocationGroupType, Map.blocker.ActiveSelf));
    }

    /// <summary>On his way to the locked tab he had passed the one before, and landed in its level at the next visit.</summary>
    [Fact]
    public void A_tab_passed_on_the_way_to_one_that_is_still_shut_is_no_choice()
    {
        foreach (var group in (string[])["TrialHardGroup", "TrialLateGroup"])
            _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>(group)!);
        _levels.InitLocationGroupsData();
        Open();
        Run(800);
        var own = _levels.currentLocationGroupType;
        Map.OnLocationCategorySelected(LocationGroupType.Hardcore);
        Run(30);
        Map.OnLocationCategorySelected(LocationGroupType.TimeShifting);
        Run(30);
        Close();
        Open();
        Run(300);
        Assert.Equal((Classic, Classic), (own, _levels.currentLocationGroupType));
    }

    /// <summary>It opens its own levels by itself, and the map stood at them from then on.</summary>
    [Fact]
    public void Who_only_passes_the_time_machine_plays_on_in_his_group()
    {
        _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>("TrialLateGroup")!);
        _levels.InitLocationGroupsData();
        UIManager.LevelMapWindow("test", forceTimeShiftingMode: true);
        Run(10);
        Assert.Equal(LocationGroupType.TimeShifting, _levels.currentLocationGroupType);
        Close();
        Open();
        Assert.Equal(Classic, _levels.currentLocationGroupType);
    }

    /// <summary>The map stood at the last player's group, all of it locked, until he turned away from it himself.</summary>
    [Fact]
    public void Who_begins_anew_finds_the_levels_that_he_can_enter()
    {
        _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>("TrialLateGroup")!);
        Saved.SetLevelOpened(LocationGroupType.TimeShifting, 1, true);
        _levels.InitLocationGroupsData();
        Open();
        Map.OnLocationCategorySelected(LocationGroupType.TimeShifting);
        Run(10);
        Close();
        Open();
        var last = _levels.currentLocationGroupType;
        Close();
        Saved.SetLevelOpened(LocationGroupType.TimeShifting, 1, false);
        Open();
        Assert.Equal((LocationGroupType.TimeShifting, Classic), (last, _levels.currentLocationGroupType));
    }

    /// <summary>The next press would have led him into another level.</summary>
    [Fact]
    public void Who_looks_at_another_group_comes_back_to_his_card()
    {
        _levels.locationGroupList.Add(Resources.Asset<LocationGroupData>("TrialLateGroup")!);
        _levels.InitLocationGroupsData();
        Open();
        Run(300);
        Map.scrollRectSnap.GoToElement(1, true);
        Run(30);
        Map.OnLocationCategorySelected(LocationGroupType.TimeShifting);
        Run(30);
        Map.OnLocationCategorySelected(Classic);
        Run(30);
        Assert.Equal(1, Map.scrollRectSnap.startElementId);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_part_of_the_car_opens_a_level_and_doesn_t_win_it_wherever_the_map_stands(int chosen)
    {
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(Classic, chosen);
        CarBuildManager.Instance!.detailsList[0].isShown = true;
        Open();
        Run(320);
        Assert.Equal("0/3 waves", Cards()[2].infoText.Content);
        Assert.False(Saved.IsLevelCompleteAnimationPlayed(Classic, 3));
    }

    [Fact]
    public void The_map_remembers_the_entered_card_and_bears_one_that_is_gone()
    {
        Open();
        Open(); // he runs on into the portal
        Assert.Single(AbstractDialog.all);
        Map.enterButton.button.Click();
        Map.enterButton.button.Click();
        Run(1);
        Assert.Null(LevelMapWindow.Instance);
        Assert.Equal(0, PlayerLocalDataController.Instance.GetLevelWindowActiveItemId(Classic));

        PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(Classic, 40);
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        Open();
        Assert.Equal([false, false, false, false, true], Cards().Select(static card => card._selected));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    [InlineData(12, 4)]
    [InlineData(13, 5)]
    [InlineData(40, 5)]
    public void Every_third_level_pays_better(int serialNumber, int grade) => Assert.Equal(grade, LevelMapViewItem.GetRewardGrade(serialNumber));

    [Theory]
    [InlineData(9, 1)]
    [InlineData(10, 1)]
    [InlineData(15, 2)]
    [InlineData(19, 2)]
    [InlineData(100, 3)]
    public void Danger_is_measured_against_the_players_weapons(float power, int danger) =>
        Assert.Equal(danger, DangerItem.GetLevel(10, power, [0, 50, 100]));

    private static string Level(int serialNumber, string name, string rule) =>
        $"<LocationDataContainer serialNumber='{serialNumber}' localizationKey='{name}' storyModeLocationData='TrialWaves' {rule}/>";

    private static List<LevelMapViewItem> Cards() => [.. Map.GetComponentsBelow<LevelMapViewItem>().OrderBy(static card => card.locationContainer.serialNumber)];

    private void Open()
    {
        UIManager.LevelMapWindow("test", false);
        Run(10);
    }

    private void Close()
    {
        UIManager.CloseWindow("LevelMapWindow");
        Run(1);
    }
}
