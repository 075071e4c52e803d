namespace Korvath;

/// <summary>The map from which the player chooses a level.</summary>
public partial class LevelMapWindow : AbstractDialog
{
    public static bool forceTimeShiftingMode;
    public static LocationGroupType startLocationGroupType;

    /// <summary>From where the player came to the map.</summary>
    public static string openWindowSource = "";
}
