namespace Korvath;

/// <summary>A place to rest, and a counter where the weapon of the run is forged anew, raised and kept: each once, and for nothing.</summary>
public class RoguelikeTutorial_MinibaseWeaponShop : FeatureTutorial
{
    public const int StageOfReforging = 5;
    public const int StageOfUpgrade = 7;
    public const int StageOfRedeeming = 9;

    private const int StageOfWay = 2;
    private const int StageInShop = 4;
    private const int LastStage = 11;

    /// <summary>What was done is done, and for nothing once only.</summary>
    private int _nextInShop = StageInShop;

    private static MiniWeaponShopWindow? Shop => MiniWeaponShopWindow.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Roguelike_MiniBase";

    public override string GetStageEventName() => "MiniBase";

    public override void Start(string? paramName)
    {
        isActiveNow = true;
        _nextInShop = StageInShop;
        BeginStage(0);
    }

    /// <summary>Who closes the shop is led to it again, and goes on there where he was.</summary>
    public override void UpdateState()
    {
        if (stage is >= StageInShop and < LastStage && Shop is null)
        {
            var isChanging = stage is StageOfReforging + 1 or StageOfUpgrade + 1 or StageOfRedeeming + 1;
            _nextInShop = isChanging ? stage + 1 : stage;
            BeginStage(StageOfWay);
        }
        base.UpdateState();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeMinibaseTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        0 => IsFilmOver,
        StageOfWay => AbstractZoneTrigger.IsPlayerAt<MiniArsenalTrigger>(),
        3 => Shop is not null,
        6 or 8 or 10 => Shop is { IsChanging: false },
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 0:
                Hold();
                if (LoadingBarView.Instance.OrNone()?.IsClear == false)
                    return false;
                PlayFilm(CinematicCutsceneType.Tutorial_Roguelike_MinibaseIntro);
                return ReportInRun(1) && ReportInRun(2);
            case 1:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_1, SoundKeys.TUTORIAL_MAIN_GO_GET_GUN_JINGLE, delay: 1);
                _musicManager?.PlayLocationMusic(LocationGroupType.Base, 0, LocationMusicType.AmbientTheme);
                return Hold() && ReportInRun(3) && ReportInRun(4);
            case StageOfWay:
                Ask("ROGUELIKE_TUTORIAL_MINIBASE_2", TutorialPlaces.RoguelikeWeaponShop);
                return LetGo() && Sound(SoundKeys.TUTORIAL_AREA_DESELECT);
            case 3:
                return PointAt(ElementIds.ShopButton) && Hold() && ReportInRun(5);
            case StageInShop when _nextInShop > StageInShop:
                BeginStage(_nextInShop);
                return false;
            case StageInShop:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_3, "");
                return Hold() && ReportInRun(6) && ReportInRun(7);
            case StageOfReforging:
                return PointAndTell(ElementIds.ShuffleButton, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_4, SoundKeys.TUTORIAL_AREA_SELECT) && ReportInRun(8);
            case StageOfUpgrade when Shop is not { CanUpgradeSelectedItem: true }:
                BeginStage(StageOfRedeeming);
                return false;
            case StageOfUpgrade:
                return PointAndTell(ElementIds.UpgradeButton, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_5, SoundKeys.TUTORIAL_AREA_SELECT) && ReportInRun(9);
            case StageOfRedeeming:
                return PointAndTell(ElementIds.RedeemButton, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_6, SoundKeys.TUTORIAL_AREA_SELECT) && ReportInRun(10);
            case LastStage:
                return End();
            default:
                return true; // the weapon changes
        }
    }
}
