namespace Korvath;

/// <summary>When something may open by itself: the player is at home with nothing to look at and nowhere to go.</summary>
public static class FreeMoment
{
    /// <summary>No window, film or load is there, nobody is about to speak, and he isn't on his way.</summary>
    public static bool IsScreenFree =>
        AbstractDialog.all.Count == 0 && GameplayManager.IsPlayerOnBase() && GameGUIManager.Instance.OrNone() is not ({ IsPlayerOnHisWay: true } or { IsWordDue: true })
        && !LocationLoadManager.IsLoading && !CheatHUDWindow.IsActive && !AbstractCutsceneController.isCutsceneNow && LoadingBarView.Instance.OrNone()?.IsCovering != true;

    /// <summary>Nobody teaches him anything either.</summary>
    public static bool IsPlayerFree => IsScreenFree && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true;
}
