using System.Text.Json;

namespace Korvath;

/// <summary>Holds the game settings, and the configuration that it fetches once per run from the first file server that answers.</summary>
public partial class AppConfigManager : Component
{
    private const int MostBytes = 1 << 20;

    public GameSettingsData gameSettingsData;

    /// <summary>Holds until a server's file has come, among the content files.</summary>
    public string defaultConfig = "";

    [RunTime] public AppConfig config = new() { androidConfig = new ConfigItem() };
    [RunTime] public List<string> serverUrls = [];

    private bool _hasAsked;

    public static AppConfigManager? Instance => SceneInstance<AppConfigManager>.Get();

    /// <summary>A server's file is in use.</summary>
    public bool isConfigLoaded { get; private set; }

    public ConfigItem GetConfig() => config.androidConfig;

    /// <summary>Asks all file servers at once; the first valid file decides. Only the first call of a run does it.</summary>
    public void Init()
    {
        serverUrls = [.. gameSettingsData.serverURLS, .. gameSettingsData.reserveServerURLS];
        if (_hasAsked || serverUrls.Count == 0)
            return;
        _hasAsked = true;
        foreach (var server in serverUrls)
            _ = Ask(server);
    }

    /// <summary>Tells whether a text is JSON at all; logs why it isn't.</summary>
    public static bool IsValidJson(string text)
    {
        text = text.Trim();
        if (!(text.StartsWith('{') && text.EndsWith('}')) && !(text.StartsWith('[') && text.EndsWith(']')))
        {
            Log.Warning("Error: json format is not valid");
            return false;
        }
        try
        {
            using (JsonDocument.Parse(text))
                return true;
        }
        catch (JsonException error)
        {
            Log.Warning(error.Message);
            return false;
        }
    }

    protected override void OnCreated()
    {
        if (!SceneInstance<AppConfigManager>.Keep(this))
            return;
        if (Host.Current.Content.Find(defaultConfig) is { } file && Parse(File.ReadAllText(file)) is { } own)
            config = own;
    }

    private async Task Ask(string server)
    {
        var answer = await OutsideServices.Web.Get(server, mostBytes: 1);
        if (!answer.IsFromOnline || isConfigLoaded)
            return;
        await Wait.Until(() => PlayerDataManager.IsInitialize || !this.Exists());
        var address = $"{gameSettingsData.GetRemoteAppConfigUrl(server)}?v={Device.UtcNow.ToFileTimeUtc()}";
        var file = await OutsideServices.Web.Get(address, MostBytes);
        if (!this.Exists())
            return;
        if (!file.IsSuccess)
            Log.Warning("Error: file download error: " + file.Error);
        else if (file.Body.Length == 0)
            Log.Warning("Error: downloaded config string is empty");
        else if (Parse(file.Text) is { } found)
            Adopt(found);
    }

    /// <summary>None for a text on which the shops and offers can't rely.</summary>
    private static AppConfig? Parse(string text)
    {
        if (!IsValidJson(text))
            return null;
        try
        {
            var found = Json.Read<AppConfig>(text);
            if (found.IsComplete)
                return found;
            Log.Warning("Error: the configuration lacks its section or holds an impossible date");
        }
        catch (JsonException error)
        {
            Log.Warning(error.Message);
        }
        return null;
    }

    private void Adopt(AppConfig found)
    {
        config = found;
        if (isConfigLoaded)
            return;
        isConfigLoaded = true;
        BigSaleWindow.alwaysPlayJingleLoop = found.alwaysLoopBigSaleJingle;
        CheckBigSaleStart();
        PlanBigSaleReminder();
    }
}
