namespace Korvath;

/// <summary>What the hub has to tell the player when he comes home: one window or tutorial, the most important first.
/// If he has just been taught something, it comes later.</summary>
public class HubWelcome : Component
{
    private const float Step = 0.5f;

    private int _visitOfGift = -1;
    private bool _hasGiftWaited;

    public static HubWelcome? Instance => SceneInstance<HubWelcome>.Get();

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    private static bool IsFree => FreeMoment.IsScreenEmpty && !BattlePassManager.HasNews;

    private static int Visit => PlayerLocalDataController.Instance.GetBaseEnterCount();

    /// <summary>Nobody wants to buy right after his death: the offer waits until he comes home alive.</summary>
    private static bool IsPassOfferDue => PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value
        && PlayerHealthController.Instance.OrNone()?.isDeadLastGame != true;

    /// <summary>Who stands where perks are sold gets their tutorial at once: he can't buy any before.</summary>
    private static bool IsAtPerks => RoguelikeZone.Instance is { inTrigger: true };

    private static bool IsTutorialNow => TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true;

    /// <summary>Calls may run side by side: each waits for a free screen.</summary>
    public void ShowWindows() => StartRoutine(Arrive());

    /// <summary>He has put off the lesson about perks.</summary>
    public void TeachLater()
    {
        FreeMoment.NoteWord();
        StartRoutine(CatchUp());
    }

    /// <summary>Begins the offer of everything that a new player needs, as soon as no window is open. False if it isn't due.</summary>
    public bool CheckAndOpenSuperPackOffer()
    {
        if (SuperPackOffer.Instance.OrNone()?.CanActivate() != true)
            return false;
        FreeMoment.NoteWord(); // or a lesson begins before it opens
        StartRoutine(OpenSuperPackOffer());
        return true;
    }

    private IEnumerator<Wait> Arrive()
    {
        var offers = MainOffersManager.Instance.OrNone();
        PlayerGroupManager.Instance.OrNone()?.UpdatePlayerLoyalityStats();
        Hud?.SwitchControl(false);
        yield return Wait.Seconds(Step);
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        yield return Wait.Seconds(Step);
        var hasClimbed = false;
        do
        {
            hasClimbed |= UIManager.IsActiveWindow("BattlePassMainWindow");
            offers.OrNone()?.CheckAndClearIllegalOffers();
            yield return Wait.Seconds(Step);
        }
        while (!IsFree); // he may have chosen a level already
        Hud?.SwitchControl(true);
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        if (!GameplayManager.IsPlayerOnBase())
            yield break;

        var offer = offers.OrNone()?.GetOfferToActivate();
        DueAtHome.CheckAddGearsForCarTutorial();
        DueAtHome.CheckAddTicketsForRoguelikeTutorial();
        TutorialManager.Instance.OrNone()?.HideMedicArrow();
        if (DueAtHome.CheckForCarTutorial())
            TutorialManager.Instance.OrNone()?.StartTutorial<CarTutorial>();
        if (hasClimbed && PutsOffGift())
            FreeMoment.NoteWord();
        var isCalm = FreeMoment.IsCalm;
        if (IsTutorialNow || !isCalm)
            StartRoutine(CatchUp());
        if (!TutorialManager.isBasicTutorialsCompleted || IsTutorialNow)
            yield break;
        if (RoguelikeManager.ContinueGame)
            StartRoutine(CatchUpAfterRun());

        if (isCalm)
        {
            ShowFirstOf(offers, offer, hasClimbed);
            if (!IsTutorialNow && DueAtHome.CanShowPerksTutorial()) // something else came first: he would see perks that nobody lets him buy
                StartRoutine(CatchUp());
        }
        StarterPackOffer.Instance.OrNone()?.GoOnQuietly();
        yield return Wait.Seconds(Step);
        if (IsTutorialNow)
            yield break;
        do
            yield return Wait.Seconds(Step);
        while (!IsFree);
        SumUpRun();
    }

    /// <summary>Who has just taken the prizes of a new level of the pass wants to walk. The gift comes after a minute of peace, or at the door when he comes home again.</summary>
    private bool PutsOffGift() => !_hasGiftWaited && (_hasGiftWaited = DueAtHome.CheckForDailyEnterReward());

    /// <summary>One thing after another while he stays at home. Offers aren't among them: they greet him at the door or not at all.</summary>
    private IEnumerator<Wait> CatchUp()
    {
        do
        {
            yield return Wait.Seconds(Step);
            if (IsAtPerks && IsFree && !IsTutorialNow && Hud is not { IsWordDue: true })
                TeachPerks();
        }
        while (GameplayManager.IsPlayerOnBase() && !(FreeMoment.IsCalm && IsFree && FreeMoment.IsPlayerFree && !ShowNews() && !TeachPerks()));
    }

    /// <summary>After a run that had waited the player has coins, but can't buy a perk before the tutorial.</summary>
    private IEnumerator<Wait> CatchUpAfterRun()
    {
        while (RoguelikeManager.ContinueGame && GameplayManager.IsPlayerOnBase())
            yield return Wait.Seconds(Step);
        if (DueAtHome.CanShowPerksTutorial())
            StartRoutine(CatchUp());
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
        else if (IsPassOfferDue && offer is not StarterPackOffer { IsNew: true } && MainOffersManager.IsOfferWelcome)
            OfferPass();
        else if (offer.Exists() && MainOffersManager.IsOfferWelcome)
        {
            offers.OrNone()?.ResetActiveOffers(offer);
            Begin(offer);
        }
        else if (!hasClimbed && DueAtHome.CheckForRateWindow())
        {
            FreeMoment.NoteWord();
            Hud?.OpenRateWindow(needDelay: false);
        }
        else if (!TeachPerks())
            offers.OrNone()?.ShowOfferWindowAgain();
    }

    /// <summary>Lessons first, then the gift. False if there is neither. A lesson that he has left once comes after all others.</summary>
    private bool ShowNews()
    {
        if (DueAtHome.CanShowNewGameModeRoguelikeWindow())
            ShowNewGameModeRoguelikeWindow();
        else if (!PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value && TeachPerks())
            return true;
        else if (DueAtHome.CheckForDailyEnterReward() && Visit != _visitOfGift)
            OfferGift();
        else
            return false;
        FreeMoment.NoteWord();
        return true;
    }

    private static void ShowNewGameModeRoguelikeWindow()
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
        Hud?.ShowTutorialWindow(announcement, hideGUI: true, delaySeconds: 0);
        AbstractZoneTrigger.ReportIntroduction("Roguelike", step: 1);
    }

    /// <summary>False if there is nothing to teach.</summary>
    private static bool TeachPerks()
    {
        if (!DueAtHome.CanShowPerksTutorial())
            return false;
        PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value = true;
        TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Perks>();
        FreeMoment.NoteWord();
        return true;
    }

    /// <summary>Who closes it finds it again the next time he comes home.</summary>
    private void OfferGift()
    {
        (_visitOfGift, _hasGiftWaited) = (Visit, false);
        UIManager.DailyRewardWindow();
    }

    private static void OfferPass()
    {
        FreeMoment.NoteWord();
        var store = PlayerLocalDataController.Instance;
        store.IsBattlePassOfferDue.Value = false;
        store.LastOfferTime.Value = Device.UtcNow;
        Hud?.OpenBattlePassOfferWindow("FirstOpen");
    }

    /// <summary>A lesson that has begun meanwhile isn't interrupted.</summary>
    private static IEnumerator<Wait> OpenSuperPackOffer()
    {
        do
            yield return Wait.Seconds(1);
        while (!IsFree);
        if (GameplayManager.IsPlayerOnBase() && !IsTutorialNow && SuperPackOffer.Instance is { } offer)
            Begin(offer);
    }

    private static void Begin(AbstractOffer offer)
    {
        FreeMoment.NoteWord();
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
