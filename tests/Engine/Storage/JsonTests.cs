using Engine.Content;
using Engine.Platform;
using Engine.Storage;
using Tests.Content;

namespace Tests.Storage;

public sealed class JsonTests : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder().Add("data/waves/first.hard.xml", "<Wave/>");
    private readonly Host _host;

    public JsonTests() => _host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [_content.Root] });

    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void A_record_of_all_kinds_has_an_exact_text_and_reads_back()
    {
        var save = new Save(7) { date = "1901’-‘01", speed = float.PositiveInfinity, wave = _host.Content.Asset<Wave>("first.hard") };
        var text = Json.Write(save);
        Assert.Equal("""
            {"_value":7,"name":"","ids":[],"kind":1,"date":"1901’-‘01","speed":0,"isNew":true,"place":{"X":1,"Y":2,"Z":3},"inner":{"count":4},"wave":{"name":"first.hard"},"next":null}
            """, text);

        var read = Json.Read<Save>(text);
        Assert.Equal((7, "", Kind.Second, "1901’-‘01", new Vector3(1, 2, 3)), (read.Value, read.name, read.kind, read.date, read.place));
        Assert.Same(save.wave, read.wave);
    }

    [Fact]
    public void A_foreign_text_leaves_what_it_lacks_and_what_it_nulls()
    {
        var read = Json.Read<Inner>("""{ "unknown": [1, {}], "count": null }""");
        Assert.Equal(4, read.count);
        Assert.False(Json.Read<Save>("""{"isNew":"False"}""").isNew);
        Assert.True(Json.Read<Save>("""{"isNew":"True"}""").isNew);
    }

    /// <summary>Or it is missed at the next start, when nobody knows any more why.</summary>
    [Fact]
    public void Whoever_stores_what_no_text_keeps_reads_it_in_the_log()
    {
        Json.Write(new Forgetful());
        Assert.Equal(["days", "table", "_secret", "<Place>k__BackingField"], Log.Entries.Where(static entry => entry.Level == LogLevel.Error).Select(static entry => entry.Text.Split('\'')[1]));
    }

    private enum Kind { First, Second }

    private sealed class Wave : DataAsset;

    [Record]
    private class Counter(int start)
    {
        private int _value = start;
        public int Value => _value;
    }

    private sealed class Save(int start) : Counter(start)
    {
        public string? name;
        public List<int>? ids;
        public Kind kind = Kind.Second;
        public string date = "";
        public float speed;
        public bool isNew = true;
        public Vector3 place = new(1, 2, 3);
        public Inner? inner;
        public Wave? wave;
        public Save? next;
        [RunTime] public int ignored = 3;
    }

    private sealed class Inner
    {
        public int count = 4;
    }

    private sealed class Forgetful
    {
        public List<DateTime> days = [];
        public Dictionary<string, int> table = [];
        [RunTime] public Action? happened;
        public int count;
        private int _secret;
        public int Place { get; set; }
        public int Next() => ++_secret;
    }
}
