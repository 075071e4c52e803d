using Services.Web;

namespace Korvath;

/// <summary>Whom the game asks, and which pages it opens. The file servers stand in the game settings.</summary>
public class WebAddresses : DataAsset
{
    /// <summary>Sites that answer quickly and tell the date.</summary>
    public List<string> probes = [];

    public string privacyPolicy = "";
    public string termsOfUse = "";
    public string supportMailbox = "";

    public static WebAddresses Current => Resources.Asset<WebAddresses>("WebAddresses") ?? new WebAddresses();

    /// <summary>Everything is served by the game's own files, so that no network is needed.</summary>
    public static bool AreLocal => Current.probes.TrueForAll(LocalSites.Serves);
}
