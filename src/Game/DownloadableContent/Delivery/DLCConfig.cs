using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Storage;

namespace Korvath;

/// <summary>What a file server offers: groups of bundles, each with its folder, version and kind. The four lists only order the document.</summary>
public class DLCConfig
{
    public List<ConfigItem> spriteBundles = [];
    public List<ConfigItem> textureBundles = [];
    public List<ConfigItem> soundBundles = [];
    public List<ConfigItem> sceneBundles = [];

    /// <summary>Only a text with one of the lists is a configuration: in a hotel's network any address answers with a page to log in.</summary>
    public static DLCConfig? Read(string text)
    {
        try
        {
            var isOne = JsonNode.Parse(text) is JsonObject document && document.Any(static entry => entry.Value is JsonArray
                && entry.Key is nameof(spriteBundles) or nameof(textureBundles) or nameof(soundBundles) or nameof(sceneBundles));
            return isOne ? Json.Read<DLCConfig>(text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public List<ConfigItem> GetConfigItems() => [.. spriteBundles, .. textureBundles, .. soundBundles, .. sceneBundles];

    /// <summary>Bundles that share a folder on the server and a version.</summary>
    public class ConfigItem
    {
        public string folder = "";
        public int version;

        /// <summary>"Sprite", "Texture", "SoundBank" or "Scene".</summary>
        public string type = "";

        public List<BundleItem> bundleItems = [];
    }

    public class BundleItem
    {
        /// <summary>Identifies the bundle everywhere in the game.</summary>
        public string name = "";

        /// <summary>Fetched however far the player is; a level's scene otherwise comes when the level opens.</summary>
        public bool alwaysDownload;

        /// <summary>Lower ones come first.</summary>
        public int priority;

        public string hash = "";
    }
}
