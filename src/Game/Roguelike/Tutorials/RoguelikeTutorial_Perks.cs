namespace Korvath;

/// <summary>The coins of the first run become something that stays.</summary>
public class RoguelikeTutorial_Perks : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Talk = 1;
        public const int WayToBoard = 2;
        public const int OpenHall = 3;
        public const int ChoosePerk = 4;
        public const int BuyPerk = 5;
        public const int End = 6;
    }

    private const int PriceOfFirst = 10;
    private const string Hall = "RoguelikeModeWindow";

    protected override string StageEvent => "Tutorial_Roguelike_Perks";

    public override bool LetsLeave => stage == Stage.WayToBoard;

    public override string GetStageEventName() => "Perks";

    /// <summary>Who closes the hall is led to it again, and who has run past its board.</summary>
    public override void UpdateState()
    {
        if (stage is >= Stage.OpenHall and < Stage.End && !UIManager.IsActiveWindow(Hall) && !(stage == Stage.OpenHall && AbstractZoneTrigger.IsPlayerAt<PumpingTrigger>()))
            BeginStage(Stage.WayToBoard);
        base.UpdateState();
    }

    public override void Finish()
    {
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.ResetValue();
        base.Finish();
    }

    /// <summary>Begins again soon if the player leaves it by going to another place: nobody sells him a perk before it is done.</summary>
    public override void OnPlaceEntered(AbstractZoneTrigger place)
    {
        base.OnPlaceEntered(place);
        if (!isActiveNow)
            HubWelcome.Instance.OrNone()?.TeachLater();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikePerksTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        Stage.WayToBoard => AbstractZoneTrigger.IsPlayerAt<PumpingTrigger>(),
        Stage.OpenHall => UIManager.IsActiveWindow(Hall),
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Talk:
                PlayerDataManager.Data.RoguelikeData.RCoin = Math.Max(PlayerDataManager.Data.RoguelikeData.RCoin, PriceOfFirst);
                _guiManager?.ShowCoins();
                return SayAbout(ElementIds.CoinCountView, TutorialAssistantType.Gunsmith, MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_1, SoundKeys.TUTORIAL_MAIN_GO_GET_GUN_JINGLE, delay: 1)
                    && Hold() && ReportInRun(1);
            case Stage.WayToBoard:
                Ask("ROGUELIKE_TUTORIAL_PERKS_2", TutorialPlaces.RoguelikePerksShop);
                return LetGo() && Sound(SoundKeys.TUTORIAL_AREA_DESELECT);
            case Stage.OpenHall:
                return PointAt(ElementIds.ShopButton, "ROGUELIKE_TUTORIAL_PERKS_3") && Hold() && ReportInRun(2);
            case Stage.ChoosePerk:
                return PointAndTell(PumpingUI.IdOfFirst, static () => MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_4, SoundKeys.ROGUELIKE_PERKS_TUTORIAL_1ST_MESSAGE, shade: true) && ReportInRun(3);
            case Stage.BuyPerk:
                return PointAndTell(ElementIds.BuyButton, static () => MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_5, SoundKeys.ROGUELIKE_PERKS_TUTORIAL_2ND_MESSAGE, shade: true) && ReportInRun(4);
            default:
                return Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && ReportInRun(5) && End();
        }
    }
}
