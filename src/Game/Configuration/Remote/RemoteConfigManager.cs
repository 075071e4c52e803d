using Services.RemoteValues;

namespace Korvath;

/// <summary>Gives the game values that can be changed without a new version, chiefly to try variants of the interface.
/// Until the first fetch of a run every key has its default.</summary>
public class RemoteConfigManager : Component
{
    /// <summary>Raised once, by the first fetch that ends while the game is online.</summary>
    public static readonly BindableEvent onFetched = new();

    public RemoteConfigData configData;

    private bool _isFetching;

    public static RemoteConfigManager? Instance => SceneInstance<RemoteConfigManager>.Get();

    public bool isDebugMode => configData.debugMode;

    /// <summary>A fetch has ended, online or not.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>A fetch has ended while the game was online; no other follows.</summary>
    public bool IsFetched { get; private set; }

    private static IRemoteValues Service => OutsideServices.RemoteValues;

    /// <summary>Asks for the values, unless they were fetched already or are on their way.</summary>
    public void TryFetchRemoteConfig()
    {
        if (!IsFetched && !_isFetching)
            _ = Fetch();
    }

    /// <summary>The variant that holds for a key, or none for an unknown one.</summary>
    public RemoteConfigDataValue? GetActualConfigDataValue(string key) => configData.configItems.Find(item => item.key == key)?.GetActualConfigDataValue();

    public string? GetAssociatedSubject_String(string key) => Variant(key, RemoteConfigSubjectType.String)?.stringSubject;

    public Vector2? GetAssociatedSubject_Vector2(string key) => Variant(key, RemoteConfigSubjectType.Vector2)?.vector2Subject;

    public RewardItemAsset? GetAssociatedSubject_RewardItem(string key) => Variant(key, RemoteConfigSubjectType.RewardItem)?.rewardItem;

    public bool IsActualConfigSubject_DefaultValue(string key) => Variant(key, RemoteConfigSubjectType.DefaultValue) is not null;

    public bool IsActualConfigSubject_BankItemFocus(string key) => Variant(key, RemoteConfigSubjectType.BankItemFocus) is not null;

    protected override void OnStarted() => _ = Begin();

    private RemoteConfigDataValue? Variant(string key, RemoteConfigSubjectType type) =>
        GetActualConfigDataValue(key) is { } variant && variant.associatedSubjectType == type ? variant : null;

    private async Task Begin()
    {
        _ = TellInstallation();
        try
        {
            await Service.SetDefaults(Defaults());
            Log.Info("Remote defaults are set");
        }
        catch (Exception error)
        {
            Log.Warning($"Remote defaults can't be set: {error.Message}");
        }
        if (this.Exists())
            TryFetchRemoteConfig();
    }

    private static async Task TellInstallation()
    {
        try
        {
            await Service.GetInstallationToken();
            Log.Info("Installation token received");
        }
        catch (Exception error)
        {
            Log.Warning($"No installation token: {error.Message}");
        }
    }

    private Dictionary<string, object> Defaults()
    {
        var defaults = new Dictionary<string, object>();
        foreach (var item in configData.configItems)
            if (!defaults.TryAdd(item.key, item.defaultValue.ValueOf(item.valueType)))
                Log.Warning($"Two remote keys are called '{item.key}'; the first counts.");
        return defaults;
    }

    /// <summary>A failed activation leaves the values as they are, and nobody asks again in this run.</summary>
    private async Task Fetch()
    {
        _isFetching = true;
        Log.Info("Fetching data...");
        try
        {
            await Service.Fetch();
        }
        catch (Exception error)
        {
            Log.Warning($"Remote values can't be fetched: {error.Message}");
        }
        Log.Info("FetchCompete() received data:");
        try
        {
            await Service.Activate();
        }
        catch (Exception error)
        {
            Log.Warning($"Remote values can't be used: {error.Message}");
            return;
        }
        if (this.Exists())
            Adopt();
    }

    private void Adopt()
    {
        foreach (var item in configData.configItems)
        {
            item.SetFetchedValue(Service.Get(item.key));
            Log.Info($"key={item.key}, value={item.GetFetchedValueLog()}");
        }
        IsLoaded = true;
        _isFetching = false;
        if (!InternetChecker.internetOn || IsFetched)
            return;
        IsFetched = true;
        onFetched.Raise();
    }
}
