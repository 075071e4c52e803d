namespace Korvath;

/// <summary>Prepares language, screen and controls when the game starts. The first one stays for the whole run.</summary>
public class GameplaySettings : Component
{
    private const int FightButtons = 6;
    private const int Buttons = 10;
    private const float LowestEdge = 190;

    private static bool isInitialized;

    protected override void OnCreated()
    {
        MultiLanguages.InitializeLanguage();
        Device.StaysAwake = true;
    }

    protected override void OnStarted()
    {
        if (isInitialized)
            Destroy(GameObject);
        else
            BeginRun();
        CheckResetControlsPositions();
    }

    private void BeginRun()
    {
        isInitialized = true;
        Host.Current.Scenes.Keep(GameObject);
        if (AppConfigManager.Instance.OrNone()?.gameSettingsData is { useCheats: true })
            PlayerDataManager.OnLoaded += GiveRiches;
    }

    private static void GiveRiches()
    {
        PlayerDataManager.Data.Money = 99999999;
        PlayerDataManager.Data.Details = 9999;
    }

    /// <summary>Gives all buttons their own places again if one that is needed in fights lies too low.</summary>
    private static void CheckResetControlsPositions()
    {
        var store = PlayerLocalDataController.Instance;
        if (!Enumerable.Range(0, FightButtons).Any(id => store.GetButtonPosition(id).Y - store.GetButtonSize(id) / 2 < LowestEdge))
            return;
        var defaults = AppConfigManager.Instance.OrNone()?.gameSettingsData.controlButtonsDefaults ?? [];
        for (var id = 0; id < Buttons; id++)
            if (defaults.Find(button => button.buttonId == id) is { } button)
                store.SaveButtonParams(id, button.rightHandParams);
    }
}
