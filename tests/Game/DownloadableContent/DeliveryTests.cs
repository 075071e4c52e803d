using System.Text;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Web;
using Tests.Content;

namespace Tests.DownloadableContent;

/// <summary>New content from the search for a server to the picture that changes.</summary>
public sealed class DeliveryTests : IDisposable
{
    private const string Picture = "<svg xmlns='http://www.w3.org/2000/svg' width='{0}' height='10'><rect width='10' height='10'/></svg>";

    private readonly ContentFolder _content = new();
    private readonly ContentFolder _bundle = new ContentFolder().Add("sprites/poster.svg", string.Format(Picture, 30));
    private readonly string _device = Directory.CreateTempSubdirectory("device").FullName;
    private readonly Servers _web = new();
    private Host? _host;

    private static DLC_Manager Manager => DLC_Manager.Instance!;

    public void Dispose()
    {
        _host?.Dispose();
        _content.Dispose();
        _bundle.Dispose();
        Directory.Delete(_device, recursive: true);
    }

    /// <summary>Each server: its name, frames until it answers, and what it says. The fastest that has a list is chosen, and its list kept.</summary>
    [Theory]
    [InlineData("a 5 list, b 2 list", "b")]
    [InlineData("a 3 list, b 3 list", "a")]
    [InlineData("a 1 page, b 9 list", "b")]
    [InlineData("a 1 error, b 2 page", "")]
    [InlineData("a 100000 list, b 2 list", "b")]
    public void The_fastest_server_that_has_a_list_is_chosen(string servers, string chosen)
    {
        foreach (var server in servers.Split(", "))
            if (server.Split(' ') is [var name, var frames, var says])
                _web.Known[name] = (int.Parse(frames), says);
        _web.List = ListOf("poster_bundle", HashOf(_bundle));
        _web.Bundle = Pack(_bundle);
        Start();
        _host!.Run(15);
        Assert.Equal(chosen, Manager.selectedServer.serverUrl);
        Assert.Equal(chosen.Length > 0, PlayerLocalDataController.Instance.CachedJsonConfigDLC.Value is { Length: > 0 });
        Assert.Equal(chosen.Length > 0, DLC_Unpacker.Instance!.IsSpriteDownloaded("poster"));
        Assert.True(Manager.canLoadDailyMissionData); // nobody waits for a list that doesn't come
    }

    [Fact]
    public void What_has_arrived_stays_without_a_network_until_a_newer_one_is_there()
    {
        _web.Known["a"] = (1, "list");
        _web.List = ListOf("poster_bundle", HashOf(_bundle));
        _web.Bundle = Pack(_bundle);
        Start();
        _host!.Run(5);
        Assert.Equal(30, LoadPoster());

        _web.Known["a"] = (1, "nothing");
        Start();
        _host!.Run(5);
        Assert.Equal(30, LoadPoster());

        // A damaged file on the way changes nothing.
        _bundle.Add("sprites/poster.svg", string.Format(Picture, 50));
        _web.Known["a"] = (1, "list");
        _web.List = ListOf("poster_bundle", HashOf(_bundle));
        Start();
        _host!.Run(5);
        Assert.False(DLC_Unpacker.Instance!.IsSpriteDownloaded("poster"));
        Assert.Contains(Log.Entries, static entry => entry.Text.Contains("isn't what its hash says"));
        Assert.Equal(2, _web.Downloads); // it rests before it is asked for again

        _web.Bundle = Pack(_bundle);
        Start();
        _host!.Run(5);
        Assert.Equal(50, LoadPoster());
        Assert.Single(Directory.GetDirectories(Path.Combine(_device, "bundles", "poster_bundle")));
    }

    /// <summary>The game has a poster of its own, which the button of a pack of money shows.</summary>
    [Fact]
    public void A_newer_picture_takes_the_place_of_one_that_is_shown()
    {
        _content.Add("sprites/poster.svg", string.Format(Picture, 10))
            .Add("prefabs/pack.xml", "<box><SoloInappButton><adButton root='#press' button='#press' cg='#press'/></SoloInappButton><button name='press' group='true'><image name='iconImage'/><text name='adText'/></button></box>");
        _web.Known["a"] = (30, "list");
        _web.List = ListOf("poster_bundle", HashOf(_bundle));
        _web.Bundle = Pack(_bundle);
        Start();
        var button = _host!.Content.Prefab("pack")!.Copy().GetComponent<SoloInappButton>()!;
        button.SetInappData(new InAppMoneyData { productIconSpriteName = "poster" });
        _host.Run(0.1f);
        Assert.Equal(10, button.iconImage.Sprite!.Size.X);
        _host.Run(5);
        Assert.Equal(30, button.iconImage.Sprite!.Size.X);
    }

    [Fact]
    public void Entries_that_lead_out_of_the_cache_are_left_out_and_a_failing_listener_stops_nobody()
    {
        _web.Known["a"] = (1, "list");
        _web.List = ListOf("../../poster", HashOf(_bundle)).Replace("]}]", $$""", {"name":"good","alwaysDownload":true,"hash":"{{HashOf(_bundle)}}"}]}]""");
        _web.Bundle = Pack(_bundle);
        Start();
        DLC_Unpacker.Instance!.onSpriteDlcLoaded.Add(static () => throw new InvalidOperationException("no picture"));
        _host!.Run(5);
        Assert.Equal(["good"], Manager.assetBundleItemsList.Select(static item => item.assetBundleName));
        Assert.Contains(Log.Entries, static entry => entry.Text.Contains("no picture"));
        Assert.Equal((DLCUnpackerState.Await, 1), (DLC_Unpacker.Instance!.currentState, DLC_Unpacker.Instance.assetBundlesSprite.Count));
    }

    private static string HashOf(ContentFolder folder) => BundleFiles.Hash(BundleFiles.In(folder.Root));

    private static byte[] Pack(ContentFolder folder) => BundleFiles.Pack(BundleFiles.In(folder.Root));

    private static string ListOf(string name, string hash) =>
        $$"""{"spriteBundles":[{"folder":"pictures","version":1,"type":"Sprite","bundleItems":[{"name":"{{name}}","alwaysDownload":true,"hash":"{{hash}}"}]}]}""";

    private float LoadPoster()
    {
        var width = 0f;
        DLC_Unpacker.Instance!.LoadSpriteFromDLC("poster", sprite => width = sprite.Size.X);
        _host!.Run(0.1f);
        return width;
    }

    private void Start()
    {
        _host?.Dispose();
        _content.Add("data/GameSettings.xml", $"<GameSettingsData serverURLS='{string.Join(' ', _web.Known.Keys)}'/>")
            .Add("prefabs/delivery.xml", "<object><PlayerLocalDataController/><PlayerDataManager/><DLC_Unpacker/><DLC_Manager gameSettingsData='GameSettings'/></object>");
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [_content.Root], DataFolder = _device });
        OutsideServices.Web = _web;
        _host.Content.Prefab("delivery")!.Copy();
        _host.RunUntil(static () => PlayerDataManager.IsInitialize, atMost: 1);
        PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = true;
        InternetChecker.internetOn = true;
    }

    /// <summary>Servers that are slow, silent, or say something else than they should.</summary>
    private sealed class Servers : IWeb
    {
        public readonly Dictionary<string, (int Frames, string Says)> Known = [];
        public string List = "";
        public byte[] Bundle = [];
        public int Downloads;

        public async Task<WebAnswer> Get(string address, int mostBytes, CancellationToken cancelled)
        {
            var (frames, says) = Known[address.Split('/')[0]];
            for (var i = 0; i < frames && !cancelled.IsCancellationRequested; i++)
                await Wait.Frame;
            return says switch
            {
                "list" => new WebAnswer(200, Encoding.UTF8.GetBytes(List)),
                "page" => new WebAnswer(200, "<html>Log in</html>"u8.ToArray()),
                "error" => new WebAnswer(500, [], Error: "HTTP/1.1 500"),
                _ => new WebAnswer(0, [], Error: "no connection"),
            };
        }

        public async Task<WebAnswer> Download(string address, string file, long mostBytes, Action<float>? progress, CancellationToken cancelled)
        {
            var answer = address.StartsWith('/') ? new WebAnswer(0, [], Error: "no address") : await Get(address, 0, cancelled);
            File.WriteAllBytes(file, Bundle);
            Downloads++;
            return answer;
        }
    }
}
