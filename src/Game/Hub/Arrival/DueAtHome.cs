namespace Korvath;

/// <summary>Which windows and tutorials are due when the player comes home. What the game doesn't have yet is never due.</summary>
public static class DueAtHome
{
    public static bool CanShowNewGameModeRoguelikeWindow() =>
        PlayerDataManager.Data.RoguelikeData.Tickets >= 1
        && !PlayerLocalDataController.Instance.IsNewGameModeRoguelikeWindowShowed.Value
        && !TutorialManager.isRoguelikePart1TutorialCompleted;

    /// <summary>The perk with which the tutorial ends is not bought yet.</summary>
    public static bool CanShowPerksTutorial()
    {
        const int TaughtPerk = 20;
        return TutorialManager.IsRoguelikeTutorialCompleted
            && !TutorialManager.isRoguelikePerksTutorialCompleted
            && PlayerDataManager.Data.RoguelikeData.Pumping.GetLevel(TaughtPerk) == 0
            && !RoguelikeManager.ContinueGame;
    }

    /// <summary>Once a day, by a clock that the player can't turn. Before his first fight he has other things to see.</summary>
    public static bool CheckForDailyEnterReward() =>
        (PlayerLocalDataController.Instance.GetBaseEnterCount() > 1 || PlayerDataManager.Data.BattlePass.Level > 0)
        && TutorialManager.isCarTutorialCompleted
        && InternetChecker.isDateTimeSyncronized
        && GetDaysSinceDailyReward() >= 1;

    public static bool CheckForRateWindow()
    {
        var store = PlayerLocalDataController.Instance;
        return !store.IsAppRated.Value
            && store.IsRateUsCulldownEnded()
            && RateUsWindow.passedWavesCount > 0
            && IsStoryModeCompletedLocation(LocationGroupType.Classic, 2);
    }

    /// <summary>The player can pay the wheels and doesn't have them. Whoever has them needs no tutorial any more.</summary>
    public static bool CheckForCarTutorial()
    {
        const int Wheels = (int)CarDetailType.Wheels;
        var save = PlayerDataManager.Data;
        if (save.Tutorial.CarTutorialCompleted)
            return false;
        if (save.ProgressCar.IsBuildDetailCollected(Wheels) && save.ProgressCar.IsBuildDetailShown(Wheels))
        {
            save.Tutorial.CarTutorialCompleted = true;
            PlayerDataManager.Save();
            return false;
        }
        return CarBuildManager.Instance.OrNone()?.detailsList.ElementAtOrDefault(Wheels) is { } wheels && save.Details >= wheels.data.detailsCount;
    }

    /// <summary>The next tutorial needs gears that the player may have missed.</summary>
    public static void CheckAddGearsForCarTutorial()
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial is { MainTutorialPart2Completed: true, CarTutorialCompleted: false } && CarBuildManager.Instance is { } car)
            save.Details = Math.Max(save.Details, car.GetNeedDetails(CarDetailType.Wheels));
    }

    /// <summary>The first run needs tickets.</summary>
    public static void CheckAddTicketsForRoguelikeTutorial()
    {
        var save = PlayerDataManager.Data.RoguelikeData;
        save.Tickets = Math.Max(save.Tickets, TutorialTopUp.TicketsNeeded);
    }

    private static bool IsStoryModeCompletedLocation(LocationGroupType locationGroupType, int locationSerialNumber) =>
        LocationManager.Instance is { } levels && !levels.IsStoryModeWaves(locationGroupType, locationSerialNumber);

    /// <summary>A clock that was far ahead when he took the last gift would keep the next one back for years: then it counts as taken today.</summary>
    private static double GetDaysSinceDailyReward()
    {
        var now = InternetChecker.currentDateTime;
        var days = (now - PlayerDataManager.Data.GetLastDailyReward()).TotalDays;
        if (days < -1)
        {
            PlayerDataManager.Data.SetLastDailyReward(now.Date);
            PlayerDataManager.Save();
        }
        return days;
    }
}
