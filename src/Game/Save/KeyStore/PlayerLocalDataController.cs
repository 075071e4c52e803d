using Korvath.Storage;

namespace Korvath;

/// <summary>What the device remembers beside the player's record: settings, counters, flags.
/// Every key is in use on players' devices, so a misspelt one stays as it is.</summary>
public partial class PlayerLocalDataController : Component
{
    private static readonly DateTime Epoch = new(1970, 1, 1);

    private static PlayerLocalDataController? _instance;

    public static PlayerLocalDataController Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = GameObject.FindFirst<PlayerLocalDataController>()
                ?? new GameObject(nameof(PlayerLocalDataController)).AddComponent<PlayerLocalDataController>();
            _instance.InitData();
            return _instance;
        }
    }

    // Made by InitData: they read the store once, and a scene is read while the one before still writes.
    public EventStoredInt playerLoot { get; private set; }
    public EventStoredInt playerLootTemp { get; private set; }
    public EventStoredInt playerMoney { get; private set; }
    public EventValue<int> playerMoneyTemp { get; private set; }
    public EventValue<int> rCoinTemp { get; private set; }
    public EventStoredInt playerPortals { get; private set; }
    public EventStoredFloat playerArmor { get; private set; }
    public EventStoredFloat touchInpuSensitivity { get; private set; }
    public EventStoredFloat musicVolume { get; private set; }
    public EventStoredFloat sfxVolume { get; private set; }

    public void ResetSoundVolumeToDefault()
    {
        musicVolume.ResetValue();
        sfxVolume.ResetValue();
    }

    /// <summary>What stands before the keys of a group's levels.</summary>
    public static string GetLocationGroupTypeStringForPlayerPrefs(LocationGroupType group) => group switch
    {
        LocationGroupType.Hardcore => "HardCore_",
        LocationGroupType.TimeShifting => "TimeMachine_",
        _ => "",
    };

    /// <summary>Skins count from 1, their keys from 0.</summary>
    public static int GetSkinIDForPlayerPrefs(int skinIndex) => skinIndex - 1;

    protected override void OnDestroyed() => PlayerDataManager.OnLoaded -= CreditOldDetails;

    private void InitData()
    {
        playerLoot = new EventStoredInt(0, "CollectedLoot");
        playerLootTemp = new EventStoredInt(0, "CollectedLootTemp");
        PlayerDataManager.OnLoaded += CreditOldDetails;
        playerMoney = new EventStoredInt(500, "PlayerMoney");
        playerMoneyTemp = new EventStoredInt(0, "PlayerMoneyTemp");
        rCoinTemp = new EventStoredInt(0, "RCoinTemp");
        playerPortals = new EventStoredInt(0, "PortalsNumber");
        playerPortals.SetBounds(0, 100);
        playerArmor = new EventStoredFloat(0, "ArmorDurability");
        InitSettings();
        InitControlsData();
    }

    private void InitSettings()
    {
        touchInpuSensitivity = new EventStoredFloat(1, "TouchInputSensitivity");
        musicVolume = new EventStoredFloat(0.6f, "MusicVolume");
        sfxVolume = new EventStoredFloat(1, "SFXVolume");
        if (!NeedResetVolume.Value)
            return;
        ResetSoundVolumeToDefault();
        NeedResetVolume.Value = false;
    }

    /// <summary>Gives buttons that the player hasn't placed yet their places for the right hand.</summary>
    private void InitControlsData()
    {
        foreach (var button in AppConfigManager.Instance.OrNone()?.gameSettingsData.controlButtonsDefaults ?? [])
            if (!IsButtonParamsSaved(button.buttonId))
                SaveButtonParams(button.buttonId, button.rightHandParams);
    }

    internal void SaveButtonParams(int buttonId, CustomizableButton.ButtonParams place)
    {
        SetButtonPosition(buttonId, place.anchoredPosition);
        SetButtonSize(buttonId, place.size);
        SetButtonOpacity(buttonId, place.opacity);
        SetButtonParamsSaved(buttonId, true);
    }

    /// <summary>Earlier versions counted build parts elsewhere. What is credited here is gone there.</summary>
    private void CreditOldDetails()
    {
        const int Parts = 16;
        if (PlayerDataManager.Data.Details != 0)
            return;
        var details = CollectedCarDetailsTempCount.Value;
        CollectedCarDetailsTempCount.Value = 0;
        var started = Enumerable.Range(0, Parts).FirstOrDefault(id => !IsCarDetailShown(id), -1);
        if (started >= 0)
        {
            details += GetCarDetailProgressCount(started);
            SetCarDetailProgressCount(started, 0);
            SetCarDetailCollected(started, false);
        }
        PlayerDataManager.Data.Details = details;
    }

    private static bool GetFlag(string key) => Preferences.GetInt(key) == 1;

    private static void SetFlag(string key, bool value) => Preferences.Set(key, value ? 1 : 0);

    private static int[] GetInts(string key) => IntArrayText.Read(Preferences.GetText(key));

    private static void SetInts(string key, int[] numbers) => Preferences.Set(key, IntArrayText.Write(numbers));

    private static string GroupKey(LocationGroupType group, string key) => GetLocationGroupTypeStringForPlayerPrefs(group) + key;
}
