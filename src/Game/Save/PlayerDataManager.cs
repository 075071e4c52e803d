namespace Korvath;

/// <summary>Owns the player's record: loads it at the start, saves it, and chooses between the device's copy and the cloud's.
/// Each scene has a manager of its own, which starts from the device's copy.</summary>
public partial class PlayerDataManager : Component
{
    internal const string MenuScene = "MenuScene";
    internal const string GameScene = "GameScene";

    /// <summary>Stands in until a record is there: it answers like a new player's, and its changes lead nowhere.</summary>
    private static readonly SaveData NoRecord = new();

    private readonly LocalSaving _saving;
    private SaveData? data;
    private bool isInitialize;

    public PlayerDataManager() => _saving = new LocalSaving(this);

    /// <summary>A record was taken into use. Listeners that are gone are dropped.</summary>
    public static event Action? OnLoaded;

    public static PlayerDataManager? Instance => SceneInstance<PlayerDataManager>.Get();

    /// <summary>A record is in use.</summary>
    public static bool IsInitialize => Instance.OrNone()?.isInitialize == true;

    /// <summary>The device's copy is that of the last save.</summary>
    internal static bool IsStored => Instance.OrNone()?._saving.IsDone != false;

    public static SaveData Data => Instance.OrNone()?.data ?? NoRecord;

    /// <summary>Stores what has changed, here and in the cloud; call it after changes that must last.</summary>
    public static void Save() => Instance.OrNone()?.SaveChanges();

    /// <summary>As <see cref="Save"/>, but without delay, and together with whatever else this device remembers from this frame:
    /// so a payment and the note that it is done reach the disk both or neither. True once they are there, for who awaits it.</summary>
    public static Task<bool> SaveAtOnce()
    {
        Save();
        Instance.OrNone()?._saving.Finish();
        return Preferences.Write();
    }

    /// <summary>Stores the whole record, here and in the cloud.</summary>
    public static void SaveAllData() => Instance.OrNone()?.SaveWhole();

    /// <summary>Stores the record here as it is. Its date stays, so that a newer copy in the cloud is still the newer one.</summary>
    public static void SaveOnDevice()
    {
        if (IsInitialize && Data.IsCanSaveData)
            Instance!._saving.Start(Data);
    }

    protected override void OnStarted()
    {
        DatabaseAccess.OnConnection += Initialize;
        if (LoadAccount() is not { } account)
        {
            AuthorizationManager.SignIn(AuthorizationManager.AuthorizationType.Guest);
            return;
        }
        if (account.Type == AuthorizationManager.AuthorizationType.Guest)
            AuthorizationManager.SignInSilently(account);
        Use(LocalCopy.Read(account));
        Data.MendDate();
        TakeAccount(account);
        RaiseLoaded();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
            _saving.Finish();
    }

    protected override void OnQuit() => _saving.Finish();

    protected override void OnDisabled() => _saving.Finish();

    protected override void OnDestroyed() => DatabaseAccess.OnConnection -= Initialize;

    /// <summary>Who has left his account or got a name during a run has a record that doesn't know it yet.</summary>
    private static void TakeAccount(AuthorizationAccount account)
    {
        if (account.IsGuest)
            Data.SetAccount(account);
        else if (account.NickName.Length > 0)
            Data.Account.NickName = account.NickName;
    }

    private void Use(SaveData record)
    {
        data = record;
        isInitialize = true;
    }

    private static void RaiseLoaded()
    {
        foreach (var listener in OnLoaded?.GetInvocationList() ?? [])
        {
            if (listener.Target is EngineObject owner && !owner.Exists())
            {
                OnLoaded -= (Action)listener;
                continue;
            }
            try
            {
                ((Action)listener)();
            }
            catch (Exception error)
            {
                Log.Exception(error, listener.Target as EngineObject);
            }
        }
    }

    private void SaveChanges()
    {
        if (!isInitialize || data is null || !data.IsCanSaveData || !data.HasChanges)
            return;
        data.SetDate();
        if (data.Health < 1)
            data.Health = (int)((PlayerHealthController.Instance.OrNone()?.MaxHP ?? 100) / 2);
        _saving.Start(data);
        CloudCopy.Send(data);
    }

    private void SaveWhole()
    {
        if (!isInitialize || data is null || !data.IsCanSaveData)
            return;
        data.SetDate();
        _saving.Start(data);
        data.MarkCloudIncomplete();
        CloudCopy.Send(data);
    }
}
