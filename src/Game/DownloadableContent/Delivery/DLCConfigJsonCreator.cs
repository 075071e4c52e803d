namespace Korvath;

/// <summary>Where the authors' tools find bundles and write their list. The running game never reads it.</summary>
public class DLCConfigJsonCreator : DataAsset
{
    [Optional] public GameSettingsData? gameSettingsData;
    public string assetBundlesPlatform = "Android";
    public string assetBundlesPath = "AssetBundles";
    public string configPath = "DLC/JSON";
    public string assetbundlesPath = "";
    public string dlcConfigPath = "";
    [RunTime] public DLCConfig config = new();

    /// <summary>The folder that holds the content; empty without one.</summary>
    public static string editorProjectURL => Path.GetDirectoryName(Host.Current.Content.Roots.FirstOrDefault()) ?? "";
}
