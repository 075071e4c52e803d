using Engine.Platform.Launch;
using Services.Advertising;
using Services.Events;
using Services.Notifications;
using Services.RemoteValues;
using Services.Reviews;
using Services.Store;
using Services.Web;

namespace Korvath;

/// <summary>What lies outside the program, as this run reaches it. Each has a local form; tests put their own in its place.</summary>
public static class OutsideServices
{
    public static readonly Option<ConnectionKind> Network = new("--network", "KIND", "plays as if the device had this connection: none, carrier or local", ReadKind);

    public static readonly Option<StoreMood> StoreOption = new("--store", "MOOD", "shows how a purchase can end: refuses, breaks or closed", ReadMood);

    public static readonly Option<VideoMood> VideoOption = new("--videos", "MOOD", "shows how films for a gift can fail: none or fails", ReadVideoMood);

    private static IWeb? _web;
    private static EventLog? _events;
    private static IEventTracker? _firstTracker;
    private static IEventTracker? _secondTracker;
    private static IEventTracker? _cloudAnalytics;
    private static ISocialKit? _socialKit;
    private static INotifications? _notifications;
    private static IRemoteValues? _remoteValues;
    private static IAdPrivacy? _adPrivacy;
    private static IVideos? _videos;
    private static IReviews? _reviews;
    private static IStore? _store;
    private static ConnectionKind? _connection;

    public static IWeb Web
    {
        get => _web ??= new WebClient(new LocalSites(Host.Current.Content, static () => Connection != ConnectionKind.None));
        set => _web = value;
    }

    public static IEventTracker FirstTracker
    {
        get => _firstTracker ??= Events.Tracker("tracker 1");
        set => _firstTracker = value;
    }

    public static IEventTracker SecondTracker
    {
        get => _secondTracker ??= Events.Tracker("tracker 2");
        set => _secondTracker = value;
    }

    public static IEventTracker CloudAnalytics
    {
        get => _cloudAnalytics ??= Events.Tracker("cloud");
        set => _cloudAnalytics = value;
    }

    public static ISocialKit SocialKit
    {
        get => _socialKit ??= new LocalSocialKit(Events.Tracker("social"));
        set => _socialKit = value;
    }

    public static INotifications Notifications
    {
        get => _notifications ??= new LocalNotifications();
        set => _notifications = value;
    }

    public static IRemoteValues RemoteValues
    {
        get => _remoteValues ??= new LocalRemoteValues(Host.Current.Content.Find("server/remote_values.json"));
        set => _remoteValues = value;
    }

    public static IAdPrivacy AdPrivacy
    {
        get => _adPrivacy ??= new LocalAdPrivacy();
        set => _adPrivacy = value;
    }

    /// <summary>Whoever comes back sees another film than at his last visit.</summary>
    public static IVideos Videos
    {
        get => _videos ??= new PracticeVideos(Host.Current.Options.CommandLine.Get(VideoOption, VideoMood.Plays), PlayerLocalDataController.Instance.WatchAdTotalCount.Value)
        {
            Screen = TelevisionWindow.Play,
            Reader = TelevisionWindow.Prepare,
        };
        set => _videos = value;
    }

    public static IReviews Reviews
    {
        get => _reviews ??= new LocalReviews(Host.Current.Options.DataFolder);
        set => _reviews = value;
    }

    public static IStore Store
    {
        get => _store ??= new PracticeStore(Resources.Asset<StoreCatalogue>("StoreCatalogue")?.products.Select(static product => product.ToProduct()) ?? [],
            Host.Current.Options.DataFolder, Host.Current.Options.CommandLine.Get(StoreOption, StoreMood.Sells))
        {
            Cashier = PracticeStoreWindow.Ask,
            Clock = static () => InternetChecker.isDateTimeSyncronized ? InternetChecker.currentDateTime : null,
        };
        set => _store = value;
    }

    /// <summary>Set, it stays; otherwise the option or the machine tells. Local sites need no network.</summary>
    public static ConnectionKind Connection
    {
        get => _connection ?? Forced ?? (WebAddresses.AreLocal ? ConnectionKind.Local : MachineConnection.Read());
        set => _connection = value;
    }

    private static ConnectionKind? Forced => Host.Current.Options.CommandLine is var line && line.Has(Network) ? line.Get(Network, default) : null;

    private static EventLog Events => _events ??= new EventLog(Host.Current.Options.DataFolder);

    private static StoreMood ReadMood(string text) => text switch
    {
        "refuses" => StoreMood.Refuses,
        "breaks" => StoreMood.Breaks,
        "closed" => StoreMood.Closed,
        _ => throw new FormatException(),
    };

    private static VideoMood ReadVideoMood(string text) => text switch
    {
        "none" => VideoMood.None,
        "fails" => VideoMood.Fails,
        _ => throw new FormatException(),
    };

    private static ConnectionKind ReadKind(string text) => text switch
    {
        "none" => ConnectionKind.None,
        "carrier" => ConnectionKind.Carrier,
        "local" => ConnectionKind.Local,
        _ => throw new FormatException(),
    };
}
