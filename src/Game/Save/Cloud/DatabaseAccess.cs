namespace Korvath;

/// <summary>Reads and writes the cloud's copy of the player's record. Failures are logged, never thrown.</summary>
public class DatabaseAccess : Singleton<DatabaseAccess>
{
    /// <summary>Logs what went well, too.</summary>
    public bool debug;

    /// <summary>The deletion that runs. Reading waits for it, or who signs in again at once would get back what he has deleted.</summary>
    private static Task? _removal;

    private bool isInitialize;
    private bool _isConnecting;

    /// <summary>A try to reach the cloud from the menu has ended: true if it can be reached.</summary>
    public static event Action<bool>? OnConnection;

    public static bool IsInitialize => Instance is { isInitialize: true };

    /// <summary>The cloud takes changes of the player's record now: he has an account there, and its record was compared with the device's
    /// and isn't just being compared anew.</summary>
    internal static bool CanWrite =>
        IsInitialize && AuthorizationManager.IsAuthorizationOnServer && AuthorizationManager.IsCompared && !ProgressComparison.IsAwaited && PlayerPath is not null;

    /// <summary>The node of the signed-in player. Without a proper id there is none: its path would be that of all players.</summary>
    private static string? PlayerPath => AuthorizationManager.UserId is { Length: > 0 } id && !id.Contains('/') ? "Players/" + id : null;

    /// <summary>Tries to reach the cloud.</summary>
    public static void Initialize() => _ = Instance?.Connect();

    /// <summary>Asks for an account's record. Who has none there gets a new player's; if the cloud can't be read, there is none at all.</summary>
    public static void Load(AuthorizationAccount account, Action<SaveData?> callback)
    {
        if (account.Type == AuthorizationManager.AuthorizationType.Guest)
            callback(SaveData.Default(account));
        else if (IsInitialize && PlayerPath is { } path)
            _ = Read(path, account, callback);
        else
            _ = AnswerNone(callback);
    }

    /// <summary>The date of the player's record in the cloud; empty without a record, none if it can't be read.</summary>
    internal static async Task<string?> ReadDate()
    {
        try
        {
            return await CloudServices.Database.Read($"{PlayerPath}/date") is { } text ? Json.Read<string>(text) : "";
        }
        catch (Exception error)
        {
            Log.Warning($"Load server error\n{error.Message}");
            return null;
        }
    }

    /// <summary>Writes the whole record; false if it didn't arrive.</summary>
    internal static Task<bool> Upload(string record) => Write("", record);

    /// <summary>Writes one change; false if it didn't arrive.</summary>
    internal static Task<bool> Upload(UploadData change) => Write("/" + change.Path, change.Data);

    /// <summary>Removes one value; false if it's still there.</summary>
    internal static Task<bool> Remove(string path) =>
        CanWrite ? Try(CloudServices.Database.Remove($"{PlayerPath}/{path}"), "Save server success", "Save server error") : Task.FromResult(false);

    /// <summary>Deletes the player's record in the cloud. One that this device has never read stays: it may be the progress of another.</summary>
    public static void Reset()
    {
        if (AuthorizationManager.IsAuthorizationOnServer && AuthorizationManager.IsCompared && PlayerPath is { } path)
            _removal = Delete(path);
    }

    /// <summary>Spare: rivals in contests are made up by <see cref="TournamentManager"/>. The names of at most so many players, those who saved longest ago,
    /// the latest of them first. Who gets no answer hears nothing.</summary>
    public static async void GetNickNames(int count, Action<List<string>> callback)
    {
        List<string> names;
        try
        {
            var players = await CloudServices.Database.ReadFirst("Players", "date", count);
            names = [.. players.Reverse().Select(static player => SaveData.Parse(player).Account.NickName)];
        }
        catch (Exception error)
        {
            Log.Warning($"Load server error\n{error.Message}");
            return;
        }
        callback(names);
    }

    protected override void AwakeSingleton() { }

    private async Task Connect()
    {
        if (_isConnecting)
            return;
        _isConnecting = true;
        isInitialize = await CloudConnection.CheckConnectionAsync();
        _isConnecting = false;
        if (!this.Exists())
            return;
        if (!isInitialize)
            Log.Warning("Failed connect to cloud");
        else if (debug)
            Log.Info("Connect to server");
        // Before the copies were compared nobody knows whether the device's is worth a new date.
        if (Host.Current.Scenes.Active.Name == PlayerDataManager.MenuScene || !AuthorizationManager.IsCompared)
            OnConnection?.Invoke(isInitialize);
        else
            PlayerDataManager.SaveAllData();
    }

    /// <summary>Answers in the next frame, as a real answer would at the earliest: first everybody hears that the player has signed in.</summary>
    private static async Task AnswerNone(Action<SaveData?> callback)
    {
        await Wait.Frame;
        callback(null);
    }

    /// <summary>Waits until it is known whether the cloud can be reached: a scene that has just begun still finds that out.</summary>
    private static async Task Delete(string path)
    {
        if (await CloudConnection.CheckConnectionAsync())
            await Try(CloudServices.Database.Remove(path), "Reset server success", "Reset server error");
    }

    private static async Task Read(string path, AuthorizationAccount account, Action<SaveData?> callback)
    {
        if (_removal is not null)
            await _removal;
        SaveData? record = null;
        try
        {
            var text = await CloudServices.Database.Read(path);
            record = text is null ? SaveData.Default(account) : SaveData.Parse(text);
            record.isDamaged = text is not null && !JsonSum.IsRight(text);
            Tell(text is null ? "New player on server" : "Load server success");
        }
        catch (Exception error)
        {
            Log.Warning($"Load server error\n{error.Message}");
        }
        callback(record);
    }

    private static Task<bool> Write(string path, string json) =>
        CanWrite ? Try(CloudServices.Database.Write(PlayerPath + path, json), "Save server success", "Save server error") : Task.FromResult(false);

    private static async Task<bool> Try(Task work, string success, string failure)
    {
        try
        {
            await work;
            Tell(success);
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"{failure}\n{error.Message}");
            return false;
        }
    }

    private static void Tell(string success)
    {
        if (Instance is { debug: true })
            Log.Info(success);
    }
}
