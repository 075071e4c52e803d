namespace Korvath;

/// <summary>A new player brings home what the next tutorial needs, even if he found less.</summary>
internal static class TutorialTopUp
{
    /// <summary>The tickets that the first run of the roguelike mode takes; 0 while its tutorial isn't next.</summary>
    public static int TicketsNeeded =>
        PlayerDataManager.Data.Tutorial is { CarTutorialCompleted: true, RoguelikeTutorialPart1Completed: false }
        && LocationManager.Instance.OrNone()?.IsStoryModeWaves(LocationGroupType.Classic, 1) == false ? 5 : 0;

    public static void Apply(LevelResultData result)
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial is { MainTutorialCompleted: true, CarTutorialCompleted: false })
            result.battleDetailCollected += Missing(CarBuildManager.Instance.OrNone()?.GetNeedDetails(CarDetailType.Wheels) ?? 0,
                save.Details + result.battleDetailCollected);
        result.battleTicketsCollected += Missing(TicketsNeeded, save.RoguelikeData.Tickets + result.battleTicketsCollected);
    }

    private static int Missing(int needed, int owned) => Math.Max(0, needed - owned);
}
