using Engine.Platform.Launch;
using Engine.Rendering;

namespace Korvath;

/// <summary>Chooses picture quality and frame rate: what the player has set, otherwise what suits the device.</summary>
public partial class CustomQualityManager : Singleton<CustomQualityManager>
{
    public GameSettingsData gameSettings;

    public class CustomQualitySetting
    {
        public string localizationKey = "";
        public int qualityLevel;

        /// <summary>Devices with less memory, in megabytes, take this level by themselves.</summary>
        public int ram;
    }

    public class TargetFPSSetting
    {
        public string fameRateString = "";
        public int frameRate;
        public int vSyncCount;
    }

    /// <summary>The highest level that every graphics card draws in time, and that a machine without one does, too.</summary>
    private const int HighestUntried = 1;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void SetQualityLevel(int level)
    {
        Quality.Level = level;
        Store.GraphicQualityLevel.Value = level;
        Store.IsCardUntried.Value = false;
    }

    public void SetTargetFPSLevel(int level)
    {
        var choices = gameSettings.targetFpsSettings;
        if (choices.Count == 0)
            return;
        level = Math.Clamp(level, 0, choices.Count - 1);
        Store.TargetFpsLevel.Value = level;
        Screen.RefreshesPerFrame = choices[level].vSyncCount;
        Screen.FrameCap = choices[level].frameRate;
        Store.TargetFpsCount.Value = choices[level].frameRate;
        Store.TargetVsyncCount.Value = choices[level].vSyncCount;
    }

    protected override void AwakeSingleton() { }

    protected override void OnStarted()
    {
        if (!Host.Current.Options.CommandLine.Has(RunOptions.Quality))
            ChooseQuality();
        SetTargetFPSLevel(Store.TargetFpsLevel.IsValueStored() ? Store.TargetFpsLevel.Value : gameSettings.targetFpsDefaultLevel);
    }

    private void ChooseQuality()
    {
        if (Store.GraphicQualityLevel.IsValueStored())
            Quality.Level = Store.GraphicQualityLevel.Value;
        else
        {
            SetQualityLevel(Math.Min(LevelForDevice(), HighestUntried));
            Store.IsCardUntried.Value = Device.HasGraphicsCard && LevelForDevice() > HighestUntried;
        }
        if (Store.IsCardUntried.Value)
            StartRoutine(TryCard());
    }

    private int LevelForDevice()
    {
        var fitting = gameSettings.customQualitySettings.FindIndex(level => level.ram > Device.MemoryMegabytes);
        if (fitting < 0)
            fitting = gameSettings.customQualitySettings.Count - 1;
        return Math.Max(0, Math.Min(fitting, gameSettings.customQualityDefaultLevel));
    }
}
