namespace Korvath;

/// <summary>The tutorials for authored lists; the numbers are stored in data. Settings and range have none.</summary>
public enum TutorialType
{
    PrologueTutorial = 0,
    MainTutorial = 1,
    CarTutorial = 2,
    PlanksTutorial = 3,
    SecretTutorial = 4,
    FastshopTutorial = 5,
    SettingsTutorial = 6,
    ShootingGalleryTutorial = 7,
    CannonTutorial = 8,
    MainTutorialPart2 = 9,
    RoguelikeTutorial_Part1 = 10,
    RoguelikeTutorial_Portals = 11,
    RoguelikeTutorial_LocationIntro = 12,
    RoguelikeTutorial_Perks = 13,

    /// <summary>The one about the weapons of the camp between two places.</summary>
    RoguelikeTutorial_Weapon = 14,
    BattlePassTutorial = 15,
}
