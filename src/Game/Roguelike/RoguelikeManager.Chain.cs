namespace Korvath;

// The places of the run, one after the other.
public partial class RoguelikeManager
{
    private static readonly RunChain Chain = new(static () => RoguelikeMissionData);

    private static RoguelikeMissionData Rules => RoguelikeMissionData;

    private static bool IsResting => Game?.mission.OrNone() is RoguelikeBaseMission;

    /// <summary>Every third fight is one with a boss, and a place to rest follows it.</summary>
    public static bool IsBossLocation(int number) => number + 1 > 2 && (number + 1) % 3 == 0;

    public static bool IsBaseLocation(int number) => number > 2 && number % 3 == 0;

    /// <summary>The units' health in a place with this number, without its limit.</summary>
    public static float GetHealthMultiplier(int locationNumber) => Chain.HealthAt(locationNumber);

    /// <summary>The places that a tester may choose for this number.</summary>
    public static List<RoguelikeLocationPoolData.LocationData> GetLocations(int locationNumber) =>
        [.. Chain.DrawWaves(locationNumber, Mission, updateBoss: false, isBase: false).SelectMany(static wave => wave.locationPoolData.Locations).Distinct()];

    /// <summary>Puts a place in front of those that wait.</summary>
    public static void ReplacePoolLocation(RoguelikeLocationPoolData.LocationData place) => Chain.Replace(place);

    private static RoguelikeMissionLocation GenerateMissionLocation(int startLocationNumber) =>
        Chain.Next(Mission, IsResting, TutorialManager.IsRoguelikeTutorialCompleted, startLocationNumber);
}
