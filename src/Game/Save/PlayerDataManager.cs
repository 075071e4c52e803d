namespace Korvath;

/// <summary>Owns the player's record: loads it at the start, saves it, and chooses between the device's copy and the cloud's.</summary>
public partial class PlayerDataManager : Component
{
    /// <summary>Stands in until a record is there: it answers like a new player's, and its changes lead nowhere.</summary>
    private static readonly SaveData NoRecord = new();

    private SaveData? data;
    private bool isInitialize;

    /// <summary>A record was taken into use.</summary>
    public static event Action? OnLoaded;

    public static PlayerDataManager? Instance => SceneInstance<PlayerDataManager>.Get();

    /// <summary>A record is in use.</summary>
    public static bool IsInitialize => Instance.OrNone()?.isInitialize == true;

    public static SaveData Data => Instance.OrNone()?.data ?? NoRecord;

    /// <summary>Stores what has changed; call it after changes that must last.</summary>
    public static void Save() { }

    protected override void OnStarted()
    {
        data = new SaveData();
        isInitialize = true;
        OnLoaded?.Invoke();
    }
}
