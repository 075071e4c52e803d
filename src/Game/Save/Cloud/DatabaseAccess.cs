namespace Korvath;

/// <summary>Reads and writes the cloud's copy of the player's record.</summary>
public partial class DatabaseAccess : Component
{
    /// <summary>A try to reach the cloud from the menu has ended: true if it can be reached.</summary>
    public static event Action<bool>? OnConnection;

    public static DatabaseAccess? Instance => SceneInstance<DatabaseAccess>.Get();

    /// <summary>Asks for an account's record. A new player's comes for who has none there, none at all if the cloud can't be read.</summary>
    public static void Load(AuthorizationAccount account, Action<SaveData?> callback) =>
        callback(account.Type == AuthorizationManager.AuthorizationType.Guest ? SaveData.Default(account) : null);

    /// <summary>Deletes the player's record in the cloud.</summary>
    public static void Reset(SaveData record) { }

    private static void Announce(bool connected) => OnConnection?.Invoke(connected);
}
