namespace Korvath;

/// <summary>The coins of the first run become something that stays.</summary>
public class RoguelikeTutorial_Perks : FeatureTutorial
{
    private const int PriceOfFirst = 10;
    private const int StageOfWay = 2;
    private const int StageInHall = 4;
    private const int LastStage = 6;
    private const string Hall = "RoguelikeModeWindow";

    protected override string StageEvent => "Tutorial_Roguelike_Perks";

    public override string GetStageEventName() => "Perks";

    /// <summary>Who closes the hall is led to it again.</summary>
    public override void UpdateState()
    {
        if (stage is >= StageInHall and < LastStage && !UIManager.IsActiveWindow(Hall))
            BeginStage(StageOfWay);
        base.UpdateState();
    }

    /// <summary>The hall stays open above the hidden HUD.</summary>
    public override void Finish()
    {
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.ResetValue();
        base.Finish();
        if (!UIManager.IsActiveWindow(Hall))
            return;
        _guiManager?.HideGUI(isDead: false);
        _guiManager?.HideHUD();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikePerksTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        StageOfWay => AbstractZoneTrigger.IsPlayerAt<PumpingTrigger>(),
        3 => UIManager.IsActiveWindow(Hall),
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                PlayerDataManager.Data.RoguelikeData.RCoin = Math.Max(PlayerDataManager.Data.RoguelikeData.RCoin, PriceOfFirst);
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_1, SoundKeys.TUTORIAL_MAIN_GO_GET_GUN_JINGLE, delay: 1);
                return Hold() && ReportInRun(1);
            case StageOfWay:
                Ask("ROGUELIKE_TUTORIAL_PERKS_2", TutorialPlaces.RoguelikePerksShop);
                return LetGo() && Sound(SoundKeys.TUTORIAL_AREA_DESELECT);
            case 3:
                return PointAt(ElementIds.ShopButton, "ROGUELIKE_TUTORIAL_PERKS_3") && Hold() && ReportInRun(2);
            case StageInHall:
                return PointAndTell(PumpingUI.IdOfFirst, MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_4, SoundKeys.ROGUELIKE_PERKS_TUTORIAL_1ST_MESSAGE, shade: true) && ReportInRun(3);
            case 5:
                return PointAndTell(ElementIds.BuyButton, MultiLanguages.ROGUELIKE_TUTORIAL_PERKS_5, SoundKeys.ROGUELIKE_PERKS_TUTORIAL_2ND_MESSAGE, shade: true) && ReportInRun(4);
            default:
                return Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && ReportInRun(5) && End();
        }
    }
}
