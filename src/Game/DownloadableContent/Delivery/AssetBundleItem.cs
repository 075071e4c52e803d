namespace Korvath;

public partial class DLC_Manager
{
    /// <summary>One bundle that can be fetched.</summary>
    public sealed class AssetBundleItem(string name, BundleCache cache)
    {
        public const string Sprite = "Sprite", Texture = "Texture", SoundBank = "SoundBank", Scene = "Scene";

        public readonly string assetBundleName = name;
        public string url = "";
        public string assetBundleType = "";

        /// <summary>The bundle in use.</summary>
        public ContentBundle? assetBundle;

        public bool alwaysDownload;
        public int priority;
        public string localHash = "";
        public string remoteHash = "";

        /// <summary>The transfer under way.</summary>
        public Request? request;

        /// <summary>Somebody waits for it: it comes before all others.</summary>
        public bool forceDownload;

        private LocationDataContainer? _level;

        public bool needUpdateAssetBundle => localHash != remoteHash;

        /// <summary>It is there without a network.</summary>
        public bool IsCached => remoteHash.Length > 0 && cache.Holds(assetBundleName, remoteHash);

        /// <summary>A level's scene is wanted once the level is open, or a run leads there.</summary>
        public bool CanDownloadAssetBundle => assetBundleType == Scene && Level is { } level
            && (level.IsLevelOpened() || RoguelikeManager.IsLocationCanLoading(level.sceneName));

        public bool NeedDownloadAssetBundle => (assetBundle is null || needUpdateAssetBundle) && (alwaysDownload || CanDownloadAssetBundle);

        /// <summary>What arrived was damaged: it isn't asked for before this moment.</summary>
        internal double RestsUntil { get; set; }

        private LocationDataContainer? Level => _level ??= LocationManager.Instance.OrNone()?.GetLocationContainerByAssetBundleName(assetBundleName);

        public sealed class Request
        {
            private volatile float _progress;

            /// <summary>From 0 to 1.</summary>
            public float Progress
            {
                get => _progress;
                set => _progress = value;
            }
        }
    }
}
