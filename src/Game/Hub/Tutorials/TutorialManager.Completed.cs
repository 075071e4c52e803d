namespace Korvath;

// Which tutorials the player has behind him.
public partial class TutorialManager
{
    public static bool isPrologueTutorialCompleted => Saved.PrologueTutorialCompleted;
    public static bool isMainTutorialCompleted => Saved.MainTutorialCompleted;
    public static bool isMainTutorialPart2Completed => Saved.MainTutorialPart2Completed;
    public static bool isCarTutorialCompleted => Saved.CarTutorialCompleted;
    public static bool isCannonTutorialCompleted => Saved.CannonTutorialCompleted;
    public static bool isSecretTutorialCompleted => Saved.SecretTutorialCompleted;
    public static bool isWeaponSkinTutorialCompleted => Saved.WeaponSkinTutorialCompleted;
    public static bool isBattlePassTutorialCompleted => Saved.BattlePassTutorialCompleted;
    public static bool isRoguelikePart1TutorialCompleted => Saved.RoguelikeTutorialPart1Completed;
    public static bool isRoguelikeLocationIntroTutorialCompleted => Saved.RoguelikeTutorialLocationIntroCompleted;
    public static bool isRoguelikePortalsTutorialCompleted => Saved.RoguelikeTutorialPortalsCompleted;
    public static bool isRoguelikeMinibaseTutorialCompleted => Saved.RoguelikeMinibaseTutorialCompleted;
    public static bool isRoguelikeWeaponTutorialCompleted => Saved.RoguelikeWeaponTutorialCompleted;
    public static bool isRoguelikePerksTutorialCompleted => Saved.RoguelikePerksTutorialCompleted;
    public static bool isRoguelikeTournamentsTutorialPart1Completed => Saved.RoguelikeTournamentsTutorialPart1Completed;
    public static bool isRoguelikeTournamentsTutorialPart2Completed => Saved.RoguelikeTournamentsTutorialPart2Completed;
    public static bool isRoguelikeRacesPart1TutorialCompleted => Saved.RoguelikeRacesTutorialPart1Completed;
    public static bool isRoguelikeRacesPart2TutorialCompleted => Saved.RoguelikeRacesTutorialCompleted;

    public static bool IsRoguelikeTutorialCompleted =>
        isRoguelikePart1TutorialCompleted && isRoguelikeLocationIntroTutorialCompleted && isRoguelikePortalsTutorialCompleted;

    /// <summary>The tutorials without which the player doesn't know the base yet.</summary>
    public static bool isBasicTutorialsCompleted =>
        isPrologueTutorialCompleted && isMainTutorialCompleted && isMainTutorialPart2Completed && isCarTutorialCompleted;

    private static TutorialSave Saved => PlayerDataManager.Data.Tutorial;
}
