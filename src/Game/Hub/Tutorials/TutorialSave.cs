namespace Korvath;

/// <summary>Which tutorials are done and where the unfinished ones go on.</summary>
[Record]
public class TutorialSave
{
    private const int LastMainStage = 19;

    private bool prologueTutorial;
    private bool mainTutorial;
    private bool mainTutorialPart2;
    private bool carTutorial;
    private bool plankTutorial;
    private bool secretTutorial;
    private bool weaponSkinTutorial;
    private bool fastShopTutorial;
    private bool portalsTutorial;
    private bool shootingGalleryTutorial;
    private bool gameModePortalTutorial;
    private bool cannonTutorial;
    private bool roguelikeTutorialPart1;
    private bool roguelikeTutorialPortals;
    private bool roguelikeTutorialLocationIntro;
    private bool roguelikeMinibaseTutorial;
    private bool roguelikePerksTutorial;
    private bool roguelikeTournamentsTutorial;
    private bool roguelikeTournamentsTutorialPart1;
    private bool roguelikeRacesTutorial;
    private bool roguelikeRacesTutorialPart1;
    private bool roguelikeWeaponTutorial;
    private bool battlePassTutorial;
    private bool luckyWheelTutorialZoneTriggered;
    private bool bankTutorialZoneTriggered;
    private bool gameModeTutorialZoneTriggered;
    private bool settingsTutorialZoneTriggered;
    private bool shootingGalleryTutorialZoneTriggered;
    private bool upgradeInteriorTutorialZoneTriggered;
    private bool workshopTutorialZoneTriggered;
    private int medicArrowShowCount;
    private int mainTutorialStage = 1;
    private int secretTutorialStage;

    public TutorialSave() { }

    /// <summary>A player who has been through all tutorials, or through none.</summary>
    public TutorialSave(bool value)
    {
        prologueTutorial = mainTutorial = mainTutorialPart2 = carTutorial = plankTutorial = secretTutorial
            = weaponSkinTutorial = fastShopTutorial = portalsTutorial = shootingGalleryTutorial
            = gameModePortalTutorial = cannonTutorial = roguelikeTutorialPart1 = roguelikeTutorialPortals
            = roguelikeTutorialLocationIntro = roguelikeMinibaseTutorial = roguelikePerksTutorial = roguelikeTournamentsTutorial
            = roguelikeTournamentsTutorialPart1 = roguelikeRacesTutorial = roguelikeRacesTutorialPart1 = roguelikeWeaponTutorial
            = battlePassTutorial = value;
        mainTutorialStage = LastMainStage;
    }

    public bool PrologueTutorialCompleted { get => prologueTutorial; set => SetFlag(ref prologueTutorial, value, nameof(prologueTutorial)); }
    public bool MainTutorialCompleted { get => mainTutorial; set => SetFlag(ref mainTutorial, value, nameof(mainTutorial)); }
    public bool MainTutorialPart2Completed { get => mainTutorialPart2; set => SetFlag(ref mainTutorialPart2, value, nameof(mainTutorialPart2)); }
    public bool CarTutorialCompleted { get => carTutorial; set => SetFlag(ref carTutorial, value, nameof(carTutorial)); }
    public bool PlankTutorialCompleted { get => plankTutorial; set => SetFlag(ref plankTutorial, value, nameof(plankTutorial)); }
    public bool SecretTutorialCompleted { get => secretTutorial; set => SetFlag(ref secretTutorial, value, nameof(secretTutorial)); }
    public bool WeaponSkinTutorialCompleted { get => weaponSkinTutorial; set => SetFlag(ref weaponSkinTutorial, value, nameof(weaponSkinTutorial)); }
    public bool FastShopTutorialCompleted { get => fastShopTutorial; set => SetFlag(ref fastShopTutorial, value, nameof(fastShopTutorial)); }
    public bool PortalsTutorialCompleted { get => portalsTutorial; set => SetFlag(ref portalsTutorial, value, nameof(portalsTutorial)); }
    public bool ShootingGalleryTutorialCompleted { get => shootingGalleryTutorial; set => SetFlag(ref shootingGalleryTutorial, value, nameof(shootingGalleryTutorial)); }
    public bool GameModePortalTutorialCompleted { get => gameModePortalTutorial; set => SetFlag(ref gameModePortalTutorial, value, nameof(gameModePortalTutorial)); }
    public bool CannonTutorialCompleted { get => cannonTutorial; set => SetFlag(ref cannonTutorial, value, nameof(cannonTutorial)); }
    public bool RoguelikeTutorialPart1Completed { get => roguelikeTutorialPart1; set => SetFlag(ref roguelikeTutorialPart1, value, nameof(roguelikeTutorialPart1)); }
    public bool RoguelikeTutorialPortalsCompleted { get => roguelikeTutorialPortals; set => SetFlag(ref roguelikeTutorialPortals, value, nameof(roguelikeTutorialPortals)); }
    public bool RoguelikeTutorialLocationIntroCompleted { get => roguelikeTutorialLocationIntro; set => SetFlag(ref roguelikeTutorialLocationIntro, value, nameof(roguelikeTutorialLocationIntro)); }
    public bool RoguelikeMinibaseTutorialCompleted { get => roguelikeMinibaseTutorial; set => SetFlag(ref roguelikeMinibaseTutorial, value, nameof(roguelikeMinibaseTutorial)); }
    public bool RoguelikePerksTutorialCompleted { get => roguelikePerksTutorial; set => SetFlag(ref roguelikePerksTutorial, value, nameof(roguelikePerksTutorial)); }
    public bool RoguelikeTournamentsTutorialPart2Completed { get => roguelikeTournamentsTutorial; set => SetFlag(ref roguelikeTournamentsTutorial, value, nameof(roguelikeTournamentsTutorial)); }
    public bool RoguelikeTournamentsTutorialPart1Completed { get => roguelikeTournamentsTutorialPart1; set => SetFlag(ref roguelikeTournamentsTutorialPart1, value, nameof(roguelikeTournamentsTutorialPart1)); }
    public bool RoguelikeRacesTutorialCompleted { get => roguelikeRacesTutorial; set => SetFlag(ref roguelikeRacesTutorial, value, nameof(roguelikeRacesTutorial)); }
    public bool RoguelikeRacesTutorialPart1Completed { get => roguelikeRacesTutorialPart1; set => SetFlag(ref roguelikeRacesTutorialPart1, value, nameof(roguelikeRacesTutorialPart1)); }
    public bool RoguelikeWeaponTutorialCompleted { get => roguelikeWeaponTutorial; set => SetFlag(ref roguelikeWeaponTutorial, value, nameof(roguelikeWeaponTutorial)); }
    public bool BattlePassTutorialCompleted { get => battlePassTutorial; set => SetFlag(ref battlePassTutorial, value, nameof(battlePassTutorial)); }
    public bool LuckyWheelTutorialZoneTriggered { get => luckyWheelTutorialZoneTriggered; set => SetZone(ref luckyWheelTutorialZoneTriggered, value, nameof(luckyWheelTutorialZoneTriggered)); }
    public bool BankTutorialZoneTriggered { get => bankTutorialZoneTriggered; set => SetZone(ref bankTutorialZoneTriggered, value, nameof(bankTutorialZoneTriggered)); }
    public bool GameModeTutorialZoneTriggered { get => gameModeTutorialZoneTriggered; set => SetZone(ref gameModeTutorialZoneTriggered, value, nameof(gameModeTutorialZoneTriggered)); }
    public bool SettingsTutorialZoneTriggered { get => settingsTutorialZoneTriggered; set => SetZone(ref settingsTutorialZoneTriggered, value, nameof(settingsTutorialZoneTriggered)); }
    public bool ShootingGalleryTutorialZoneTriggered { get => shootingGalleryTutorialZoneTriggered; set => SetZone(ref shootingGalleryTutorialZoneTriggered, value, nameof(shootingGalleryTutorialZoneTriggered)); }
    public bool UpgradeInteriorTutorialZoneTriggered { get => upgradeInteriorTutorialZoneTriggered; set => SetZone(ref upgradeInteriorTutorialZoneTriggered, value, nameof(upgradeInteriorTutorialZoneTriggered)); }
    public bool WorkshopTutorialZoneTriggered { get => workshopTutorialZoneTriggered; set => SetZone(ref workshopTutorialZoneTriggered, value, nameof(workshopTutorialZoneTriggered)); }

    /// <summary>How often the hint to the medkits was shown.</summary>
    public int MedicArrowShowCount { get => medicArrowShowCount; set => SetNumber(ref medicArrowShowCount, value, nameof(medicArrowShowCount)); }

    /// <summary>Where the main tutorial goes on.</summary>
    public int MainTutorialStage { get => mainTutorialStage; set => SetNumber(ref mainTutorialStage, value, nameof(mainTutorialStage)); }

    /// <summary>Where the tutorial of the secret room goes on.</summary>
    public int SecretTutorialStage { get => secretTutorialStage; set => SetNumber(ref secretTutorialStage, value, nameof(secretTutorialStage)); }

    /// <summary>Takes over all that another record holds.</summary>
    public void SetTutorial(TutorialSave other)
    {
        foreach (var field in FieldSet.Of(typeof(TutorialSave)))
            field.SetValue(this, field.GetValue(other));
    }

    /// <summary>The cloud copy holds these flags as texts.</summary>
    private static void SetFlag(ref bool field, bool value, string name) => Set(ref field, value, name, value ? "\"True\"" : "\"False\"");

    private static void SetZone(ref bool field, bool value, string name) => Set(ref field, value, name, value ? "True" : "False");

    private static void SetNumber(ref int field, int value, string name) =>
        PlayerDataManager.Data.Change(ref field, value, "tutorial/" + name, alwaysUpload: true);

    private static void Set(ref bool field, bool value, string name, string text)
    {
        if (field == value)
            return;
        field = value;
        PlayerDataManager.Data.AddUploadData("tutorial/" + name, text, alwaysUpload: true);
    }
}
