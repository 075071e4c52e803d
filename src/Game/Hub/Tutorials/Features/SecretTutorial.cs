namespace Korvath;

/// <summary>The lever of the hub's secret room, which is one of the books, and what such rooms and pieces of skins are for.</summary>
public class SecretTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int WayToLever = 2;
        public const int Lever = 3;
        public const int Film = 4;
        public const int Room = 5;
        public const int Piece = 6;
        public const int FirstSkin = 7;
        public const int End = 8;
    }

    /// <summary>For a secret door that opens before anybody spoke of levers.</summary>
    public const string Short = "SHORT";

    private const int RoomOfHub = 10000;
    private const int Pistol = 7;
    private const int FirstSkin = 1;

    private bool _isInLevel;
    private bool _hasFoundPiece;

    /// <summary>What lies about waits until he has been told of the room.</summary>
    public bool HoldsLoot => stage <= Stage.Room && !IsFighting;

    /// <summary>Nobody listens while a boss swings at him: the speeches come after the wave.</summary>
    private bool IsFighting => _isInLevel && _gameManager?.mission.OrNone() is { isWaveActive: true };

    private static bool HasFirstSkin => SkinManager.Instance.OrNone() is { isLoaded: true } skins && skins.CheckSkinCollectedByItemID(Pistol, FirstSkin);

    protected override string StageEvent => "Tutorial_Secret";

    public override bool LetsLeave => stage is Stage.WayToLever or Stage.Piece;

    public override string GetStageEventName() => "Secrets";

    /// <summary>Whoever knows what a piece is has heard all of it. A second door that opens meanwhile has nothing to add.</summary>
    public override void Start(string? paramName)
    {
        if (paramName == Short && isActiveNow)
            return;
        isActiveNow = true;
        _hasFoundPiece = false;
        _isInLevel = !GameplayManager.IsPlayerOnBase();
        BeginStage(paramName == Short ? Stage.Room : Saved.SecretTutorialStage < Stage.FirstSkin ? Stage.WayToLever : Stage.End);
        if (!_isInLevel)
            SkinManager.Instance.OrNone()?.GenerateWeaponLootSkin();
    }

    /// <summary>He may find a piece before anybody has spoken of them.</summary>
    public override bool NextStage(int fromStage)
    {
        _hasFoundPiece |= fromStage == Stage.Piece;
        return base.NextStage(fromStage);
    }

    public override bool OnProcessState()
    {
        if (base.OnProcessState())
            return true;
        Saved.SecretTutorialStage = stage;
        PlayerDataManager.Save();
        return false;
    }

    /// <summary>In a level he has seen the room, so it is over. In the hub the lever waits for him.</summary>
    public override void OnPlayerMoved()
    {
        if (_isInLevel && IsStageShown)
            Finish();
        else
            Cancel();
    }

    public override void Cancel()
    {
        base.Cancel();
        Saved.SecretTutorialStage = 0;
    }

    protected override void MarkAsCompleted() => Saved.SecretTutorialCompleted = true;

    /// <summary>He may have stood there before he was sent.</summary>
    protected override bool HasHappened() => stage switch
    {
        Stage.WayToLever => SecretsTrigger.all.Exists(static lever => lever.playerInside),
        Stage.Piece => _hasFoundPiece,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Room or Stage.FirstSkin when IsFighting:
                return false;
            case Stage.WayToLever:
                Ask("SECRET_TUTORIAL_2", TutorialPlaces.SecretTutorialLever);
                return LetGo();
            case Stage.Lever:
                return PointAt(ElementIds.SecretButton, "SECRET_TUTORIAL_3") && Hold();
            case Stage.Film:
                if (SecretsOpen.lastOpenedSecretId == RoomOfHub)
                    PlayFilm(CinematicCutsceneType.Tutorial_SecretLoot);
                return ReportAtHome(3);
            case Stage.Room:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.SECRET_TUTORIAL_4, SoundKeys.TUTORIAL_SECRET_OPEN_JINGLE, delay: 1);
                return ReportAtHome(4);
            case Stage.Piece when HasFirstSkin:
                return End();
            case Stage.Piece:
                return LetGo();
            case Stage.FirstSkin:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.SECRET_TUTORIAL_5, SoundKeys.TUTORIAL_SECRET_FIRST_SKIN_PART_JINGLE, delay: 1);
                MarkAsCompleted();
                return ReportAtHome(5);
            default:
                return End();
        }
    }

    private bool ReportAtHome(int step) => !GameplayManager.IsPlayerOnBase() || ReportAsQuestion(step);
}
