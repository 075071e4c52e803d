namespace Korvath;

/// <summary>Which windows and tutorials are due when the player comes home. What the game doesn't have yet is never due.</summary>
public partial class GameGUIManager
{
    /// <summary>Begins the offer of everything that a new player needs, as soon as no window is open. False if it isn't due.</summary>
    public bool CheckAndOpenSuperPackOffer()
    {
        if (SuperPackOffer.Instance.OrNone()?.CanActivate() != true)
            return false;
        StartRoutine(OpenSuperPackOffer());
        return true;
    }

    public bool IsStoryModeCompletedLocation(LocationGroupType locationGroupType, int locationSerialNumber) =>
        LocationManager.Instance is { } levels && !levels.IsStoryModeWaves(locationGroupType, locationSerialNumber);

    public bool CanShowNewGameModeRoguelikeWindow() =>
        PlayerDataManager.Data.RoguelikeData.Tickets >= 1
        && !PlayerLocalDataController.Instance.IsNewGameModeRoguelikeWindowShowed.Value
        && !TutorialManager.isRoguelikePart1TutorialCompleted;

    public void ShowNewGameModeRoguelikeWindow()
    {
        PlayerLocalDataController.Instance.IsNewGameModeRoguelikeWindowShowed.Value = true;
        var announcement = new TutorialWindow.TutorialWindowParams
        {
            assistantType = TutorialAssistantType.Gunsmith,
            message = MultiLanguages.ROGUELIKE_TICKET_INFO,
            shade = true,
            useBubbleWindow = true,
            maskType = UIMaskSystem.MaskType.Quad,
            screenTouchArea = ScreenTouchArea.All,
            soundKey = SoundKeys.TUTORIAL_OTHER_JINGLE,
        };
        ShowTutorialWindow(announcement, hideGUI: true, delaySeconds: 0);
        AbstractZoneTrigger.ReportIntroduction("Roguelike", step: 1);
    }

    /// <summary>The perk with which the tutorial ends is not bought yet.</summary>
    public bool CanShowPerksTutorial()
    {
        const int TaughtPerk = 20;
        return TutorialManager.IsRoguelikeTutorialCompleted
            && !TutorialManager.isRoguelikePerksTutorialCompleted
            && PlayerDataManager.Data.RoguelikeData.Pumping.GetLevel(TaughtPerk) == 0
            && !RoguelikeManager.ContinueGame;
    }

    /// <summary>Once a day, by a clock that the player can't turn. Before his first fight he has other things to see.</summary>
    public bool CheckForDailyEnterReward() =>
        (PlayerLocalDataController.Instance.GetBaseEnterCount() > 1 || PlayerDataManager.Data.BattlePass.Level > 0)
        && TutorialManager.isCarTutorialCompleted
        && InternetChecker.isDateTimeSyncronized
        && GetDaysSinceDailyReward() >= 1;

    public bool CheckForRateWindow()
    {
        var store = PlayerLocalDataController.Instance;
        return !store.IsAppRated.Value
            && store.IsRateUsCulldownEnded()
            && RateUsWindow.passedWavesCount > 0
            && IsStoryModeCompletedLocation(LocationGroupType.Classic, 2);
    }

    /// <summary>The player can pay the wheels and doesn't have them. Whoever has them needs no tutorial any more.</summary>
    public bool CheckForCarTutorial()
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
    public void CheckAddGearsForCarTutorial()
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial is { MainTutorialPart2Completed: true, CarTutorialCompleted: false } && CarBuildManager.Instance is { } car)
            save.Details = Math.Max(save.Details, car.GetNeedDetails(CarDetailType.Wheels));
    }

    /// <summary>The first run needs tickets.</summary>
    public void CheckAddTicketsForRoguelikeTutorial()
    {
        var save = PlayerDataManager.Data.RoguelikeData;
        save.Tickets = Math.Max(save.Tickets, TutorialTopUp.TicketsNeeded);
    }

    private IEnumerator<Wait> OpenSuperPackOffer()
    {
        do
            yield return Wait.Seconds(0.1f);
        while (!IsFree);
        yield return Wait.Seconds(1);
        if (SuperPackOffer.Instance is { } offer)
            Begin(offer);
    }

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
