using Korvath.Storage;

namespace Korvath;

/// <summary>Runs the present tournament and the present race on the trusted clock, as long as there is a connection.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>A tournament has begun.</summary>
    public static readonly BindableEvent OnTournamentStart = new();

    /// <summary>Its scores have changed, or somebody wants all that show it to look again.</summary>
    public static readonly BindableEvent OnTournamentUpdate = new();

    /// <summary>The rivals have got their names, or points.</summary>
    public static readonly BindableEvent OnTournamentUpdateBots = new();
    public static readonly BindableEvent OnTournamentEnd = new();

    /// <summary>Somebody in the race has moved, or it is over.</summary>
    public static readonly BindableEvent OnRaceUpdate = new();
    public static readonly BindableEvent OnRaceUpdateBots = new();

    private HardcodedTournamentGame? hardcodedGame;
    private Tournament? tournament;
    private Race? race;
    private bool isActive;

    /// <summary>The player is connected: without that contests stand still.</summary>
    public static bool IsActive => Instance is { isActive: true };

    /// <summary>The present tournament, or the last one.</summary>
    public static Tournament? Tournament => Instance?.tournament;

    /// <summary>The present race, or the last one.</summary>
    public static Race? Race => Instance?.race;

    public static TournamentGroupData TournamentGroupData => Resources.Asset<TournamentGroupData>("TournamentGroupData") ?? new TournamentGroupData();

    public static DateTime DateTimeNow => InternetChecker.currentDateTime;

    private static TournamentData TournamentRules => TournamentGroupData.tournament;
    private static TournamentData RaceRules => TournamentGroupData.race;
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Hears of the connection every few seconds, whether it has changed or not.</summary>
    public void Init(bool connection)
    {
        if (!PlayerDataManager.IsInitialize && connection == isActive)
            return;
        isActive = connection;
        if (!connection)
            return;
        CatchUp();
        CalculateHardcocedGame();
    }

    /// <summary>Reads both contests as they were stored. One that can't be read is none.</summary>
    public void Load()
    {
        tournament = Read(Store.Tournament_, Tournament.Parse);
        tournament?.UpdateTournamentData(TournamentRules);
        if (tournament is { IsActive: true, PlayerScore: 0 })
            Store.TournamentLastPlayerPlace.Value = tournament.GetSeenPlace(); // older saves say here that he is first
        race = Read(Store.Race_, Race.Parse);
        race?.UpdateTournamentData(RaceRules);
    }

    /// <summary>Keeps both contests as they are now.</summary>
    public static void Save()
    {
        if (Tournament is { } tournament)
            Store.Tournament_.Value = tournament.ToJson();
        if (Race is { } race)
            Store.Race_.Value = race.ToJson();
        PlayerDataManager.Save();
    }

    public static void ResetSaveTournament()
    {
        if (Instance is { } manager)
            manager.tournament = null;
        Store.Tournament_.ResetValue();
    }

    public static void ResetSaveRace()
    {
        if (Instance is { } manager)
            manager.race = null;
        Store.Race_.ResetValue();
    }

    protected override void AwakeSingleton() => Load();

    protected override void OnStarted()
    {
        InternetChecker.OnInternetConnection.Add(Init);
        if (InternetChecker.internetOn)
            Init(true);
    }

    protected override void OnDestroyed() => InternetChecker.OnInternetConnection.Remove(Init);

    private static T? Read<T>(StoredString stored, Func<string?, T?> parse) where T : AbstractTournament
    {
        try
        {
            return parse(stored.Value);
        }
        catch (Exception error)
        {
            Log.Warning($"The stored {typeof(T).Name} can't be read: {error.Message}");
            stored.ResetValue();
            return null;
        }
    }
}
