namespace Korvath;

/// <summary>The run through unknown places: its state, and what others ask about it.</summary>
public partial class RoguelikeManager : Singleton<RoguelikeManager>
{
    /// <summary>A run is under way.</summary>
    public static bool IsRoguelikeNow => false;

    /// <summary>The player is on his way to the next place.</summary>
    public static bool IsLoadNextMission => false;

    /// <summary>Tickets are of use to the player.</summary>
    public static bool IsUnlockedDropTickets => false;

    /// <summary>A stored run can be continued.</summary>
    public static bool ContinueGame => Preferences.Has("RoguelikeMission");

    /// <summary>The place of the run. Once its fight is won, the one that comes next.</summary>
    public static RoguelikeMissionLocation? Mission { get; private set; }

    /// <summary>The perks of the run.</summary>
    public static RoguelikeAbilities Abilities { get; private set; } = new();

    /// <summary>What the player carries in a run.</summary>
    public static Items Items { get; private set; } = new();

    /// <summary>The catalogue of perks. The save reads its perks in the main menu too, so no scene holds it.</summary>
    public static RoguelikeBonusData BonusData => Resources.Asset<RoguelikeBonusData>("RoguelikeBonusData") ?? new RoguelikeBonusData();

    public static RoguelikeMissionData RoguelikeMissionData => Resources.Asset<RoguelikeMissionData>("RoguelikeMissionData") ?? new RoguelikeMissionData();
    public static WeaponRoguelikeSetting WeaponRoguelikeSetting => Resources.Asset<WeaponRoguelikeSetting>("WeaponRoguelikeSetting") ?? new WeaponRoguelikeSetting();
    public static ChestLootData ChestLootData => Resources.Asset<ChestLootData>("ChestLootData") ?? new ChestLootData();

    /// <summary>The place of the run is one to rest.</summary>
    public static bool CurrentLocationIsBase =>
        Mission?.LocationData.location is { } place && place == RoguelikeMissionData.WarpBase?.locationPoolData?.GetFirstLocation()?.location;

    /// <summary>The weapons that a run may give.</summary>
    public static int[] GetAvailableWeapons() => PlayerDataManager.Data.Items.GetOpenedWeapon();

    /// <summary>The units' health in a place with this number, without its limit.</summary>
    public static float GetHealthMultiplier(int locationNumber)
    {
        var data = RoguelikeMissionData;
        var (health, step) = (data.HealthMultiplier, data.DeltaHealth);
        for (var i = 0; i < locationNumber; i++)
        {
            health += step;
            step *= data.ChangeDeltaHealth;
        }
        return health;
    }

    public static void NextLocation() { }

    /// <summary>Tells the score of the last run while a tournament is on.</summary>
    public static void ShowScoreGameAlert() { }

    /// <summary>Tells the player's place in a running tournament.</summary>
    public static void ShowTournamentAlert() { }

    /// <summary>Deletes the stored run.</summary>
    public static void ResetProgress()
    {
        foreach (var key in (ReadOnlySpan<string>)["RoguelikeMission", "RoguelikeItems", "RoguelikeAbility", "RoguelikeResult", "RoguelikeAbilityHistories", "GlobalMoneyTemp", "GlobalCoinTemp"])
            Preferences.Delete(key);
    }

    protected override void AwakeSingleton() { }
}
