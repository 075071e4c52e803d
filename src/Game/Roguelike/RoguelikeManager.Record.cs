using Korvath.Storage;

namespace Korvath;

// What outlasts the program. While a run is on the player's record isn't written, so what he has in it is noted beside.
public partial class RoguelikeManager
{
    private const string HealthKey = "RoguelikeHealth";
    private const string ArmorKey = "RoguelikeArmor";
    private const string WeaponsKey = "CurrentRunWeapons";

    /// <summary>A stored run can be continued.</summary>
    public static bool ContinueGame => StoredRun.Exists;

    /// <summary>Its place is still there.</summary>
    public static bool CanContinue => StoredRun.Read() is { Location.LocationData.location: not null };

    /// <summary>Keeps the run as it is now, health included: the next start goes on from here.</summary>
    public static void SaveProgress()
    {
        SaveProgress(Game?.levelResultData ?? new LevelResultData());
        KeepHealth();
    }

    /// <summary>What is won stays won: whoever leaves now, or loses his power, goes on behind the ring with all that he has found until then.</summary>
    public static void KeepWonPlace()
    {
        if (IsPlaceWon)
            SaveProgress();
    }

    /// <summary>The next start finds the player as well as he is now.</summary>
    public static void KeepHealth()
    {
        roguelikeHP = PlayerHealthController.Instance.OrNone()?.HP is { } points ? AsShown(points.Health, points.Armor) : AsShown(Saved.Health, Saved.Armor);
        SaveHP();
    }

    private static void SaveProgress(LevelResultData result)
    {
        if (Mission is null)
            return;
        Mission.IsPerkDue |= IsPlaceWon && !IsLoadNextMission; // on his way he has chosen it
        StoredRun.Write(Mission, Items, Abilities, result);
        RunBalances.Note(Saved);
    }

    /// <summary>Deletes the stored run.</summary>
    public static void ResetProgress()
    {
        StoredRun.Delete();
        RunBalances.Forget();
        Store.CounterLessonStage.ResetValue();
        Chain.StandAt(null);
        TournamentManager.OnRunEnded();
    }

    /// <summary>The weapons that a run may give: those that the player had when it began.</summary>
    public static int[] GetAvailableWeapons() =>
        ContinueGame && IntArrayText.Read(Preferences.GetText(WeaponsKey)) is { Length: > 0 } noted ? noted : Saved.Items.GetOpenedWeapon();

    /// <summary>A weapon bought on the way joins them.</summary>
    public static void AddCurrentRunWeapons(WeaponItemData weapon)
    {
        if (IntArrayText.Read(Preferences.GetText(WeaponsKey)) is { Length: > 0 } noted)
            Preferences.Set(WeaponsKey, IntArrayText.Write([.. noted, weapon.itemID]));
    }

    private static void SaveCurrentRunWeapons()
    {
        if (Saved.Items.GetOpenedWeapon() is { Length: > 0 } owned)
            Preferences.Set(WeaponsKey, IntArrayText.Write(owned));
        else
            Log.Error("SaveCurrentRunWeapons() failed");
    }

    /// <summary>Reads a stored run as soon as there is a record. A new record during a run is that of the same player.</summary>
    private static void Initialize()
    {
        if (IsRoguelikeNow)
            return;
        Abilities = new RoguelikeAbilities();
        if (!ContinueGame)
            return;
        RunBalances.GiveTo(Saved);
        if (StoredRun.Read() is not { } run)
        {
            Settle();
            return;
        }
        Mission = run.Location;
        Chain.StandAt(run.Location);
    }

    /// <summary>A run that can't be read is over, but for what it has brought.</summary>
    private static void Settle()
    {
        if (Game is { } game && StoredRun.ReadResult() is { } result)
        {
            var present = game.levelResultData;
            result.Save();
            game.levelResultData = present;
        }
        ResetProgress();
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Whoever left with less than a point isn't dead.</summary>
    private static void LoadHP() => roguelikeHP = new AbstractHitPoints.HitPoints
    {
        Health = Math.Max(1, Preferences.GetInt(HealthKey)),
        Armor = Preferences.GetInt(ArmorKey),
    };

    /// <summary>Whole points, as the bars tell them: else he would go on with one less than he had.</summary>
    private static AbstractHitPoints.HitPoints AsShown(float health, float armor) => new() { Health = MathF.Ceiling(health), Armor = MathF.Ceiling(armor) };

    private static void SaveHP()
    {
        Preferences.Set(HealthKey, (int)roguelikeHP.Health);
        Preferences.Set(ArmorKey, (int)roguelikeHP.Armor);
    }
}
