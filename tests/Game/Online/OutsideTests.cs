using System.Text.Json.Nodes;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Events;
using Services.Web;
using Tests.Content;

namespace Tests.Online;

/// <summary>The local forms of what lies outside the program.</summary>
public sealed class OutsideTests : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder()
        .Add("server/site.invalid/legal/terms.html", "agreed")
        .Add("data/secret.xml", "<GameSettingsData/>")
        .Add("data/WebAddresses.xml", "<WebAddresses termsOfUse='https://site.invalid/legal/terms.html' supportMailbox='help@site.invalid'/>")
        .Add("texts/en.json", """{ "ENTER_MESSAGE_HERE": "Hello" }""");

    private readonly string _device = Directory.CreateTempSubdirectory("device").FullName;
    private readonly Host _host;

    public OutsideTests() => _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [_content.Root], DataFolder = _device });

    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
        Directory.Delete(_device, recursive: true);
    }

    /// <summary>
    /// A site answers at its root even without a page there. "agr" is "agreed" cut after the 3
    /// bytes that were allowed. Both addresses with dots aim at data/secret.xml, which exists but
    /// lies outside the site's folder, so they get the same 404 as a missing page.
    /// </summary>
    [Theory]
    [InlineData("https://site.invalid", 200, "ok")]
    [InlineData("https://site.invalid/legal/terms.html?v=3", 200, "agr")]
    [InlineData("https://site.invalid/legal/none.html", 404, "")]
    [InlineData("https://site.invalid/..%2f..%2fdata/secret.xml", 404, "")]
    [InlineData("https://site.invalid/../../data/secret.xml", 404, "")]
    [InlineData("no address", 0, "")]
    public void Local_sites_serve_their_files_and_nothing_else(string address, int status, string text)
    {
        Device.UtcNow = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        WebAnswer? answer = null;
        // Started without waiting: the answer may not be there at once, but has to be after two
        // frames.
        _ = Ask();
        Assert.Null(answer);
        _host.Frame();
        _host.Frame();
        // Whoever cannot be reached has no date either, while even a 404 carries the device's
        // time.
        Assert.Equal((status, text, status == 0 ? null : "Wed, 01 May 2030 12:00:00 GMT"), (answer!.Status, answer.Text, answer.Date));

        async Task Ask() => answer = await OutsideServices.Web.Get(address, mostBytes: 3);
    }

    /// <summary>It would hold up all that others have to give.</summary>
    [Fact]
    public async Task A_server_that_hardly_answers_is_left()
    {
        // A byte every 20 milliseconds never looks like silence, so the client has to judge how
        // much came within the 0.3 seconds. The limit of 1000 bytes would take 20 seconds to reach
        // and cannot be what ends it.
        using var client = new WebClient(new Trickle(), timeForPart: TimeSpan.FromSeconds(0.3));
        var download = client.Download("https://slow.invalid/bundle", Path.Combine(_device, "part"), 1000, null, default);
        // The drops fall in real time, so this loop measures real time as well and keeps the
        // host's frames turning. The end after 20 seconds turns a hanging download into a failed
        // test.
        for (var end = DateTime.UtcNow.AddSeconds(20); !download.IsCompleted && DateTime.UtcNow < end; Thread.Sleep(5))
            _host.Frame();
        Assert.True(download.IsCompleted);
        Assert.Equal((0, "too little came in too long a time"), ((await download).Status, (await download).Error));
    }

    [Fact]
    public void Events_are_kept_line_by_line_whatever_one_service_does()
    {
        // This tracker throws at every event. The error must end up in the log while both events
        // still reach the file.
        OutsideServices.FirstTracker = new Broken();
        var events = new GameObject("events").Copy().AddComponent<UniversalEventManager>();
        events.AddEvent("Menu: Start game");
        events.AddEvent("offer", new Dictionary<string, object?> { ["state: Shown"] = new Dictionary<string, object?> { ["last_level: 3"] = null } });
        Assert.Contains(Log.Entries, entry => entry.Text.Contains("no signal"));

        var lines = File.ReadAllLines(Path.Combine(_device, "events.log")).Select(line => JsonNode.Parse(line)!).ToArray();
        Assert.Equal(["Menu: Start game", "offer"], lines.Select(line => (string?)line["event"]));
        // The inner value is null, and reading it by index would look the same as a missing key.
        // ContainsKey tells them apart.
        Assert.True(lines[1]["parameters"]!["state: Shown"]!.AsObject().ContainsKey("last_level: 3"));
    }

    [Fact]
    public void Pages_of_local_sites_open_as_files_and_a_name_adds_nothing_to_a_mail()
    {
        var opened = new List<string>();
        // Notes the addresses, so that neither a browser nor a mail program opens during the test.
        Device.AddressOpener = address => opened.Add(address.AbsoluteUri);
        // Left as it is, this name would end the mail's body at & and add a field of its own.
        // Encoded, the three signs become %26, %3D and %3F and stay part of the text.
        PlayerDataManager.Data.SetAccount(new AuthorizationAccount(AuthorizationManager.AuthorizationType.Guest, "", "Ann&bcc=all?"));
        AppUtilities.OpenTermsOfUseLink();
        AppUtilities.OpenEmailUsLink();
        Device.AddressOpener = null;
        Assert.Equal(new Uri(Path.Combine(_content.Root, "server/site.invalid/legal/terms.html")).AbsoluteUri, opened[0]);
        Assert.StartsWith("mailto:help@site.invalid?subject=FEEDBACK%2FSUGGESTION&body=Hello...%0A", opened[1]);
        Assert.EndsWith("UserName%3A%20Ann%26bcc%3Dall%3F%0A________", opened[1]);
    }

    /// <summary>A file without end, a byte at a time.</summary>
    private sealed class Trickle : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) =>
            Task.FromResult(new HttpResponseMessage { Content = new StreamContent(new Drops()) });

        private sealed class Drops : MemoryStream
        {
            public override async ValueTask<int> ReadAsync(Memory<byte> part, CancellationToken cancelled = default)
            {
                await Task.Delay(20, cancelled);
                // One byte each time and never 0, which would mean the end of the stream.
                return 1;
            }
        }
    }

    private sealed class Broken : IEventTracker
    {
        public void Report(string name, IReadOnlyDictionary<string, object?>? parameters) => throw new IOException("no signal");
    }
}
