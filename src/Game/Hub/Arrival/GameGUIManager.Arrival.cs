namespace Korvath;

/// <summary>What the hub has to tell the player when he comes home: at most one window or tutorial, the most important first.</summary>
public partial class GameGUIManager
{
    private const float ArrivalStep = 0.5f;

    private static bool IsFree => AbstractDialog.all.Count == 0 && !BattlePassManager.HasNews;

    private static bool IsTutorialNow => TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true;

    /// <summary>Two may run side by side: each waits for a free screen.</summary>
    public void ShowWindows() => StartRoutine(Arrive());

    private IEnumerator<Wait> Arrive()
    {
        var offers = MainOffersManager.Instance.OrNone();
        PlayerGroupManager.Instance.OrNone()?.UpdatePlayerLoyalityStats();
        SwitchControl(false);
        yield return Wait.Seconds(ArrivalStep);
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        yield return Wait.Seconds(ArrivalStep);
        do
        {
            offers.OrNone()?.CheckAndClearIllegalOffers();
            yield return Wait.Seconds(ArrivalStep);
        }
        while (!IsFree || LocationLoadManager.IsLoading); // he may have chosen a level already
        SwitchControl(true);
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        if (Mission is not BaseMission)
            yield break;

        var offer = offers.OrNone()?.GetOfferToActivate();
        CheckAddGearsForCarTutorial();
        CheckAddTicketsForRoguelikeTutorial();
        TutorialManager.Instance.OrNone()?.HideMedicArrow();
        if (CheckForCarTutorial())
            TutorialManager.Instance.OrNone()?.StartTutorial<CarTutorial>();
        if (!TutorialManager.isBasicTutorialsCompleted || IsTutorialNow)
            yield break;

        ShowFirstOf(offers, offer);
        yield return Wait.Seconds(ArrivalStep);
        if (IsTutorialNow)
            yield break;
        do
            yield return Wait.Seconds(ArrivalStep);
        while (!IsFree);
        SumUpRun();
    }

    /// <summary>The order is a promise: nothing that stands behind another comes before it.</summary>
    private void ShowFirstOf(MainOffersManager? offers, AbstractOffer? offer)
    {
        if (CanShowNewGameModeRoguelikeWindow())
            ShowNewGameModeRoguelikeWindow();
        else if (CanShowPerksTutorial())
            TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Perks>();
        else if (CheckForDailyEnterReward())
            UIManager.DailyRewardWindow();
        else if (BigSaleOffer.Instance is { } sale && sale.CanActivate())
            Begin(sale);
        else if (CheckAndOpenSuperPackOffer())
            return;
        else if (offer.Exists())
        {
            offers.OrNone()?.ResetActiveOffers(offer);
            Begin(offer);
        }
        else if (CheckForRateWindow())
            OpenRateWindow(needDelay: false);
        else
            offers.OrNone()?.ShowOfferWindowAgain();
    }

    private static void Begin(AbstractOffer offer)
    {
        offer.ActivateOffer();
        offer.OpenWindow();
    }

    private static void SumUpRun()
    {
        if (GameplayManager.Instance is not { } gameplay)
            return;
        if (gameplay.previousMission == typeof(RoguelikeMission))
            RoguelikeManager.ShowScoreGameAlert();
        else if (gameplay.previousMission is null)
            RoguelikeManager.ShowTournamentAlert();
    }
}
