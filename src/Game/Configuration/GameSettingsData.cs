namespace Korvath;

/// <summary>The game's global tuning, servers and debug switches. Shared and only read while the game runs.</summary>
public class GameSettingsData : DataAsset
{
    private const string PlatformName = "Android";

    public bool useDebugServerInEditor = true;
    public string debugServerUrl = "";
    public List<string> serverURLS = [];
    public List<string> reserveServerURLS = [];
    public string appConfigFolder = "configs";
    public int appConfigVersion = 1;
    public string appConfigFileName = "app_config.json";
    public string dlcConfigFolder = "dlc";
    public int dlcConfigVersion = 1;
    public string dlcConfigFileName = "dlc_config.json";

    public float skipTimerButtonTime = 3;
    public float openDoorAfterBaseTime = 10;
    public float openDoorBetweenWavesTime = 10;
    public float openDoorAfterCheckpointTime = 10;

    public bool showMoneyForAdsButtonOnly;
    public float bigSaleAdMoneyMultiplier = 2;

    public List<IdButtonParams> controlButtonsDefaults = [];
    public List<CustomQualityManager.CustomQualitySetting> customQualitySettings = [];
    public int customQualityDefaultLevel = 1;
    public List<CustomQualityManager.TargetFPSSetting> targetFpsSettings = [];
    public int targetFpsDefaultLevel;

    public LocationGroupType unlockDailyLocationGroupType = LocationGroupType.Classic;
    public int unlockDailyLocationSerialNumber = 2;
    public bool enableDailyTestUI;

    public float zombieLootMagnetDistance = 30;
    public float secretLootMagnetDistance = 10;
    public float lootMagnetSpeed = 10;
    public bool lootMagnetLookTrigger = true;
    public int ticketLootDayTime = 1;

    public float shootingGalleryMissionTime = 30;
    public int shootingGalleryTargetReward = 5;
    public int shootingGalleryHeadshotReward = 10;

    public bool showWeaponAim;
    public BloodColorSettings bloodColorSettings = new();

    /// <summary>A location's danger is the highest place whose percentage above the player's power it reaches.</summary>
    public List<int> complexityLocation = [];

    public bool locationWithoutDLC;
    public bool useCheats;
    public bool useCheatsHUD;
    public bool useLocalDateTime;

    public string GetRemoteAppConfigUrl(string server) => $"{server}/{appConfigFolder}/{appConfigVersion}/{appConfigFileName}";

    public List<string> GetRemoteAppConfigURLS() => serverURLS.ConvertAll(GetRemoteAppConfigUrl);

    public string GetRemoteDlcConfigUrl(string server) =>
        $"{server}/{dlcConfigFolder}/{PlatformName}/JSON/{dlcConfigVersion}/{dlcConfigFileName}";

    public List<string> GetRemoteDlcConfigURLS() => serverURLS.ConvertAll(GetRemoteDlcConfigUrl);

    /// <summary>The address of one content bundle.</summary>
    public string GetRemoteDlcUrl(string server, string folderName, int version, string fileName) =>
        $"{server}/{dlcConfigFolder}/{PlatformName}/{folderName}/{version}/{fileName}";

    /// <summary>Makes a button's present defaults those of the game.</summary>
    public void SaveButtonDefaults(CustomizableButton button)
    {
        var entry = controlButtonsDefaults.Find(item => item.buttonId == button.id);
        if (entry is null)
            controlButtonsDefaults.Add(entry = new IdButtonParams { buttonId = button.id });
        entry.rightHandParams = button.defaultParamsRight;
        entry.leftHandParams = button.defaultParamsLeft;
    }
}

/// <summary>Where a control button stands in the right-handed and the left-handed layout.</summary>
public class IdButtonParams
{
    public int buttonId;
    public CustomizableButton.ButtonParams rightHandParams = new();
    public CustomizableButton.ButtonParams leftHandParams = new();
}
