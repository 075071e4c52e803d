namespace Korvath;

/// <summary>One of the books isn't for reading. From there on every lever that the player finds tells him something.</summary>
public class SecretTutorial : FeatureTutorial
{
    /// <summary>A door has opened before anybody spoke of levers.</summary>
    public const string Short = "SHORT";

    private const int RoomOfHub = 10000;
    private const int Pistol = 7;
    private const int FirstSkin = 1;
    private const int StageOfWay = 2;
    private const int StageOfRoom = 5;
    private const int StageOfPiece = 7;
    private const int LastStage = 8;

    private bool _isInLevel;

    private static bool HasFirstSkin => SkinManager.Instance.OrNone() is { isLoaded: true } skins && skins.CheckSkinCollectedByItemID(Pistol, FirstSkin);

    protected override string StageEvent => "Tutorial_Secret";

    public override string GetStageEventName() => "Secrets";

    /// <summary>Whoever knows what a piece is has heard all of it. A second door that opens meanwhile has nothing to add.</summary>
    public override void Start(string? paramName)
    {
        if (paramName == Short && isActiveNow)
            return;
        isActiveNow = true;
        _isInLevel = !GameplayManager.IsPlayerOnBase();
        BeginStage(paramName == Short ? StageOfRoom : Saved.SecretTutorialStage < StageOfPiece ? StageOfWay : LastStage);
        if (!_isInLevel)
            SkinManager.Instance.OrNone()?.GenerateWeaponLootSkin();
    }

    public override bool OnProcessState()
    {
        if (base.OnProcessState())
            return true;
        Saved.SecretTutorialStage = stage;
        PlayerDataManager.Save();
        return false;
    }

    /// <summary>The lever in the hub waits for him. What he has opened in a level he has seen.</summary>
    public override void OnPlayerMoved()
    {
        if (_isInLevel)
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
    protected override bool HasHappened() => stage == StageOfWay && SecretsTrigger.all.Exists(static lever => lever.playerInside);

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case StageOfWay:
                Ask("SECRET_TUTORIAL_2", TutorialPlaces.SecretTutorialLever);
                return LetGo();
            case 3:
                return PointAt(ElementIds.SecretButton, "SECRET_TUTORIAL_3") && Hold();
            case 4:
                if (SecretsOpen.lastOpenedSecretId == RoomOfHub)
                    PlayFilm(CinematicCutsceneType.Tutorial_SecretLoot);
                return ReportAtHome(3);
            case StageOfRoom:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.SECRET_TUTORIAL_4, SoundKeys.TUTORIAL_SECRET_OPEN_JINGLE, delay: 1);
                return ReportAtHome(4);
            case 6 when HasFirstSkin:
                return End();
            case 6:
                return LetGo();
            case StageOfPiece:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.SECRET_TUTORIAL_5, SoundKeys.TUTORIAL_SECRET_FIRST_SKIN_PART_JINGLE, delay: 1);
                MarkAsCompleted();
                return ReportAtHome(5);
            default:
                return End();
        }
    }

    private bool ReportAtHome(int step) => !GameplayManager.IsPlayerOnBase() || ReportAsQuestion(step);
}
