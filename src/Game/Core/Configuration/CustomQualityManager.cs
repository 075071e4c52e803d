namespace Korvath;

/// <summary>Chooses picture quality and frame rate.</summary>
public partial class CustomQualityManager : Component
{
    public class CustomQualitySetting
    {
        public string localizationKey = "";
        public int qualityLevel;

        /// <summary>Megabytes of system memory from which the level is chosen by itself.</summary>
        public int ram;
    }

    public class TargetFPSSetting
    {
        public string fameRateString = "";
        public int frameRate;
        public int vSyncCount;
    }
}
