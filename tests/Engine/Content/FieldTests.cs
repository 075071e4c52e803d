using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Content;

/// <summary>How elements of a file find their way into the fields of components.</summary>
public sealed class FieldTests : IDisposable
{
    private readonly ContentFolder _content = new();
    private Host? _host;

    private Host Host => _host ??= TestHost.Start(_content.Root);

    public void Dispose()
    {
        _host?.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void A_panel_takes_elements_records_lists_and_included_parts_by_name()
    {
        _content.Add("windows/words.xml", """<words><attribute name="key" sets="Caption.text"/><attribute name="size" sets="Caption.size"/></words>""")
            .Add("windows/styles.xml", """<styles><style name="big" size="9"/></styles>""")
            .Add("windows/hud/ammo.xml", """
                <part>
                  <object name="ammo"><Gauge/></object>
                  <object name="fire" set.glow="hot"><Gauge/><object name="effect"/></object>
                </part>
                """)
            .Add("prefabs/card.xml", """<object><Gauge/><object name="icon"/></object>""")
            .Add("prefabs/panel.xml", """
                <object name="panel">
                  <Board limits="1 2 3" places="0 0 1, 2 0 0" boss="#deep/icon" tint="#FF0000"><costs amount="3"/><costs amount="5" what="coin"/></Board>
                  <include part="hud/ammo"/>
                  <use prefab="card" name="deep"/>
                  <use prefab="card" name="model" template="true"/>
                  <object name="stars[]" repeat="3" key="STAR_#" set.index="#" at="1 0 0" step="0 2 0" style="big"><Caption bold="true"/></object>
                </object>
                """);

        var panel = Host.Content.Prefab("panel")!.Copy();
        var board = panel.GetComponent<Board>()!;
        Assert.Equal([1, 2, 3], board.limits);
        Assert.Equal(new Vector3(2, 0, 0), board.places[1]);
        Assert.Equal(new Vector4(1, 0, 0, 1), board.tint);
        Assert.Equal([(3, "money"), (5, "coin")], board.costs.Select(cost => (cost.amount, cost.what)));
        Assert.Equal("ammo", board.ammo!.Name);
        Assert.Equal(("fire", "fire", "effect", "hot"), (board.fire.root!.Name, board.fire.gauge!.Name, board.fire.effect!.Name, board.fire.glow));
        Assert.Equal([1, 2, 3], board.stars.Select(star => star.index));
        Assert.Equal(["STAR_1", "STAR_2", "STAR_3"], board.stars.Select(star => star.caption!.text));
        Assert.All(board.stars, star => Assert.Equal((9, true), (star.caption!.size, star.caption.bold)));
        Assert.Equal(new Vector3(1, 4, 0), board.stars[2].root!.Transform.LocalPosition);
        Assert.False(board.model!.ActiveSelf);
        Assert.Same(board, board.self);
        Assert.Same(panel.Transform.Find("deep/icon")!.GameObject, board.boss);
        Assert.Null(board.icon); // the insides of cards are closed
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Bound_events_find_their_target_in_each_copy_and_survive_remove_all()
    {
        _content.Add("data/tally.xml", "<Tally/>").Add("prefabs/bell.xml", """
            <object name="bell">
              <Counter/>
              <object name="button"><Bell/>
                <on event="ring" do="Counter.Add(3)"/><on event="ring" do="#button.Note"/><on event="onMoved" do="Counter.Add"/>
                <on event="ring" do="data:tally.Hear"/>
              </object>
            </object>
            """);
        var prefab = Host.Content.Prefab("bell")!;
        var (first, second) = (prefab.Copy(), prefab.Copy().Copy());
        var bell = second.GetComponentBelow<Bell>()!;
        bell.Ring.RemoveAll();
        bell.Ring.Raise();
        bell.onMoved.Raise(4);

        Assert.Equal((0, 7), (first.GetComponent<Counter>()!.Total, second.GetComponent<Counter>()!.Total));
        Assert.Equal((0, 1), (first.GetComponentBelow<Bell>()!.Notes, bell.Notes));
        Assert.Equal(1, Host.Content.Asset<Tally>("tally")!.Heard);
    }

    private sealed class Board : Component
    {
        public int[] limits = [];
        public List<Vector3> places = [];
        public Vector4 tint;
        public List<Cost> costs = [];
        public Gauge? ammo;
        public FireButton fire = new();
        public List<Star> stars = [];
        public GameObject? model;
        public GameObject? boss;
        [Optional] public GameObject? icon;
        [OnSameElement, Authored] internal Board? self;
    }

    private sealed class Gauge : Component;

    private sealed class Caption : Component
    {
        public string text = "";
        public int size;
        public bool bold;
    }

    private sealed class Cost
    {
        public int amount;
        public string what = "money";
    }

    private sealed class FireButton
    {
        public GameObject? root;
        public Gauge? gauge;
        public GameObject? effect;
        public string glow = "";
    }

    private sealed class Star
    {
        public GameObject? root;
        public Caption? caption;
        public int index;
    }

    private sealed class Bell : Component
    {
        public BindableEvent Ring { get; } = new();
        public BindableEvent<int> onMoved = new();
        public int Notes;

        public void Note() => Notes++;
    }

    private sealed class Counter : Component
    {
        [RunTime] public int Total;

        public void Add(int count) => Total += count;
    }

    private sealed class Tally : DataAsset
    {
        [RunTime] public int Heard;

        public void Hear() => Heard++;
    }
}
