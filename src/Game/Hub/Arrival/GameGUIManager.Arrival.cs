namespace Korvath;

/// <summary>What the hub has to tell the player when he comes home: one window or tutorial, the most important first.
/// Whatever finds him still thinking about a lesson comes later.</summary>
public partial class GameGUIManager
{
    private const float ArrivalStep = 0.5f;

    /// <summary>Seconds between two things that come by themselves.</summary>
    private const float Breath = 60;

    /// <summary>Seconds without a step or a look around after which the player isn't on his way any more.</summary>
    private const float Rest = 2;

    private double _lastWord = -Breath;
    private double _lastStep = -Rest;
    private Quaternion _lastLook;
    private int _visitOfGift = -1;

    /// <summary>For a while nobody has explained anything to the player, and nothing has opened by itself.</summary>
    public bool IsCalm => Time.Now - _lastWord >= Breath;

    /// <summary>He walks or looks around. A window would come between.</summary>
    public bool IsPlayerOnHisWay => Time.RealNow - _lastStep < Rest;

    private static bool IsFree => AbstractDialog.all.Count == 0 && !BattlePassManager.HasNews;

    private static int Visit => PlayerLocalDataController.Instance.GetBaseEnterCount();

    private static bool IsTutorialNow => TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true;

    /// <summary>The player is being told something.</summary>
    public void NoteWord() => _lastWord = Time.Now;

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
        var hasClimbed = false;
        do
        {
            hasClimbed |= UIManager.IsActiveWindow("BattlePassMainWindow");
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
        var isCalm = IsCalm;
        if (IsTutorialNow || !isCalm)
            StartRoutine(CatchUp());
        if (!TutorialManager.isBasicTutorialsCompleted || IsTutorialNow)
            yield break;

        if (isCalm)
            ShowFirstOf(offers, offer, hasClimbed);
        yield return Wait.Seconds(ArrivalStep);
        if (IsTutorialNow)
            yield break;
        do
            yield return Wait.Seconds(ArrivalStep);
        while (!IsFree);
        SumUpRun();
    }

    /// <summary>One thing after another while he stays at home. Offers aren't among them: they greet him at the door or not at all.</summary>
    private IEnumerator<Wait> CatchUp()
    {
        do
            yield return Wait.Seconds(ArrivalStep);
        while (Mission is BaseMission && !(IsCalm && IsFree && FreeMoment.IsPlayerFree && !ShowNews() && !TeachPerks()));
    }

    /// <summary>The order is a promise: nothing that stands behind another comes before it.
    /// Who has just taken the prizes of a new level of the pass isn't asked for a rating, too.</summary>
    private void ShowFirstOf(MainOffersManager? offers, AbstractOffer? offer, bool hasClimbed)
    {
        if (ShowNews())
            return;
        if (BigSaleOffer.Instance is { } sale && sale.CanActivate())
            Begin(sale);
        else if (CheckAndOpenSuperPackOffer())
            return;
        else if (PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value && MainOffersManager.IsOfferWelcome)
            OfferPass();
        else if (offer.Exists() && MainOffersManager.IsOfferWelcome)
        {
            offers.OrNone()?.ResetActiveOffers(offer);
            Begin(offer);
        }
        else if (!hasClimbed && CheckForRateWindow())
            OpenRateWindow(needDelay: false);
        else if (!TeachPerks())
            offers.OrNone()?.ShowOfferWindowAgain();
    }

    /// <summary>Lessons first, then the gift. False if there is neither. A lesson that he has left once comes after all others.</summary>
    private bool ShowNews()
    {
        if (CanShowNewGameModeRoguelikeWindow())
            ShowNewGameModeRoguelikeWindow();
        else if (!PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value && TeachPerks())
            return true;
        else if (CheckForDailyEnterReward() && Visit != _visitOfGift)
            OfferGift();
        else
            return false;
        NoteWord();
        return true;
    }

    /// <summary>False if there is nothing to teach.</summary>
    private bool TeachPerks()
    {
        if (!CanShowPerksTutorial())
            return false;
        PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value = true;
        TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Perks>();
        NoteWord();
        return true;
    }

    /// <summary>Who closes it finds it again the next time he comes home.</summary>
    private void OfferGift()
    {
        _visitOfGift = Visit;
        UIManager.DailyRewardWindow();
    }

    private void Begin(AbstractOffer offer)
    {
        NoteWord();
        offer.ActivateOffer();
        offer.OpenWindow();
    }

    private void OfferPass()
    {
        NoteWord();
        var store = PlayerLocalDataController.Instance;
        store.IsBattlePassOfferDue.Value = false;
        store.LastOfferTime.Value = Device.UtcNow;
        OpenBattlePassOfferWindow("FirstOpen");
    }

    private void ListenToSteps()
    {
        if (FP_Controller.Instance.OrNone() is not { canControl: true } player || FP_CameraLook.Instance.OrNone()?.PlayerHead is not { } head)
            return;
        if (player.IsMovement() || head.Rotation != _lastLook)
            _lastStep = Time.RealNow;
        _lastLook = head.Rotation;
    }

    /// <summary>Whoever shoots at the range isn't to be disturbed either.</summary>
    private void ListenToLessons()
    {
        if (IsTutorialNow || ShootingGalleryTrigger.IsPlayerInside)
            NoteWord();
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
