using Korvath.Storage;

namespace Korvath;

/// <summary>A place to rest, and a counter where the weapon of the run is forged anew, raised and kept: each once, and for nothing.</summary>
public class RoguelikeTutorial_MinibaseWeaponShop : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Film = 0;
        public const int Talk = 1;
        public const int WayToCounter = 2;
        public const int OpenShop = 3;
        public const int Explain = 4;
        public const int Reforge = 5;
        public const int Reforging = 6;
        public const int Upgrade = 7;
        public const int Upgrading = 8;
        public const int Redeem = 9;
        public const int Redeeming = 10;
        public const int End = 11;
    }

    /// <summary>The stage at which the lesson goes on in the shop. It is stored, so that each free service is given once, even if the program ends in between.</summary>
    private static StoredInt NextInShop => PlayerLocalDataController.Instance.CounterLessonStage;

    private static MiniWeaponShopWindow? Shop => MiniWeaponShopWindow.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Roguelike_MiniBase";

    public override string GetStageEventName() => "MiniBase";

    public override void Start(string? paramName)
    {
        isActiveNow = true;
        BeginStage(Stage.Film);
    }

    /// <summary>Leads a player who closes the shop back to it, and goes on where he was. The same for one who runs past it:
    /// the other counter has the same button, and the lesson would hold him there.</summary>
    public override void UpdateState()
    {
        if (stage is >= Stage.Explain and < Stage.End && Shop is null)
        {
            NextInShop.Value = Math.Max(NextInShop.Value, stage);
            BeginStage(Stage.WayToCounter);
        }
        else if (stage == Stage.OpenShop && Shop is null && !AbstractZoneTrigger.IsPlayerAt<MiniArsenalTrigger>())
            BeginStage(Stage.WayToCounter);
        base.UpdateState();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeMinibaseTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        Stage.Film => IsFilmOver,
        Stage.WayToCounter => AbstractZoneTrigger.IsPlayerAt<MiniArsenalTrigger>(),
        Stage.OpenShop => Shop is not null,
        Stage.Reforging or Stage.Upgrading or Stage.Redeeming => Shop is { IsChanging: false },
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Film:
                Hold();
                if (LoadingBarView.Instance.OrNone()?.IsClear == false)
                    return false;
                PlayFilm(CinematicCutsceneType.Tutorial_Roguelike_MinibaseIntro);
                return ReportInRun(1) && ReportInRun(2);
            case Stage.Talk:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_1, SoundKeys.TUTORIAL_MAIN_GO_GET_GUN_JINGLE, delay: 1);
                _musicManager?.PlayLocationMusic(LocationGroupType.Base, 0, LocationMusicType.AmbientTheme);
                return Hold() && ReportInRun(3) && ReportInRun(4);
            case Stage.WayToCounter:
                Ask("ROGUELIKE_TUTORIAL_MINIBASE_2", TutorialPlaces.RoguelikeWeaponShop);
                return LetGo() && Sound(SoundKeys.TUTORIAL_AREA_DESELECT);
            case Stage.OpenShop:
                return PointAt(ElementIds.ShopButton) && Hold() && ReportInRun(5);
            case Stage.Explain when NextInShop.Value > Stage.Explain:
                BeginStage(NextInShop.Value);
                return false;
            case Stage.Explain:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_3, "");
                return Hold() && ReportInRun(6) && ReportInRun(7);
            case Stage.Reforge when Shop is { isLoaded: true, currentItems.Count: 0 }:
                BeginStage(Stage.End);
                return false;
            case Stage.Reforge: // he chooses which weapon loses its effects
                return PointAndTell(ElementIds.ShuffleButton, static () => MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_4, SoundKeys.TUTORIAL_AREA_SELECT, isFree: true, reading: Shop?.Words) && ReportInRun(8);
            case Stage.Upgrade when Shop is not { CanUpgradeSelectedItem: true }:
                BeginStage(Stage.Redeem);
                return false;
            case Stage.Upgrade:
                return PointAndTell(ElementIds.UpgradeButton, static () => MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_5, SoundKeys.TUTORIAL_AREA_SELECT, reading: Shop?.Words) && ReportInRun(9);
            case Stage.Redeem when Shop is not { CanRedeemSelectedItem: true }:
                BeginStage(Stage.Reforge); // which gives it effects
                return false;
            case Stage.Redeem:
                return PointAndTell(ElementIds.RedeemButton, static () => MultiLanguages.ROGUELIKE_TUTORIAL_MINIBASE_6, SoundKeys.TUTORIAL_AREA_SELECT, reading: Shop?.Words) && ReportInRun(10);
            case Stage.End:
                return End();
            default:
                NextInShop.Value = stage + 1; // a stage in which the weapon is seen changing
                return true;
        }
    }
}
