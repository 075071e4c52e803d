namespace Korvath;

/// <summary>A new player brings home what the next tutorial needs, even if he found less.</summary>
internal static class TutorialTopUp
{
    private const int TicketsForRun = 5;

    public static void Apply(LevelResultData result)
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial is { MainTutorialCompleted: true, CarTutorialCompleted: false })
            result.battleDetailCollected += Missing(CarBuildManager.Instance.OrNone()?.GetNeedDetails(CarDetailType.Wheels) ?? 0,
                save.Details + result.battleDetailCollected);
        if (save.Tutorial is { CarTutorialCompleted: true, RoguelikeTutorialPart1Completed: false }
            && LocationManager.Instance.OrNone()?.IsStoryModeWaves(LocationGroupType.Classic, 1) == false)
            result.battleTicketsCollected += Missing(TicketsForRun, save.RoguelikeData.Tickets + result.battleTicketsCollected);
    }

    private static int Missing(int needed, int owned) => Math.Max(0, needed - owned);
}
