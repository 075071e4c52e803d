namespace Korvath;

/// <summary>The hint to the medkits. An account sees it three times.</summary>
internal class MedicArrow
{
    private const int MostShowings = 3;

    private bool _isShown;

    public void ShowIfNeeded()
    {
        if (_isShown || !IsNeeded)
            return;
        _isShown = true;
        TutorialManager.Instance.OrNone()?.ShowMedicArrow();
    }

    /// <summary>Each showing counts, if the game ran its normal way.</summary>
    public void Hide()
    {
        if (_isShown && IsNormalGameCondition)
            PlayerDataManager.Data.Tutorial.MedicArrowShowCount++;
        TakeAway();
    }

    /// <summary>It may be shown anew, and this time doesn't count.</summary>
    public void TakeAway()
    {
        if (!_isShown)
            return;
        _isShown = false;
        TutorialManager.Instance.OrNone()?.HideMedicArrow();
    }

    private static bool IsNeeded =>
        AbstractDialog.all.Count == 0
        && PlayerDataManager.Data.Tutorial.MedicArrowShowCount < MostShowings
        && PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit) > 0
        && GameplayManager.Instance.OrNone()?.mission.OrNone() is not (DailyMission or RoguelikeMission)
        && IsNormalGameCondition;

    private static bool IsNormalGameCondition => !LocationLoadManager.IsLoading
        && (TutorialManager.Instance.OrNone() is not { IsAnyTutorialNow: true } tutorials
            || tutorials.IsActiveNow<PrologueTutorial>() && tutorials.GetCurrentStage<PrologueTutorial>() <= PrologueTutorial.Stage.WayToCannon);
}
