using Engine.Platform;
using Engine.Scenes;
using Tests.Navigation;

namespace Tests.Content;

public sealed class LoaderTests : IDisposable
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
    public void A_scene_places_objects_and_changed_copies_of_prefabs()
    {
        _content.Add("scenes/Yard.xml", """
            <scene>
              <object name="sun" turn="38 -35 0" tag="Sun"/>
              <use prefab="props/lamp" name="gateLamp" at="-3 0 4"><in name="bulb"><Bulb range="9"/></in></use>
              <object name="switchbox" at="-5 1 6"><Dimmer bulb="#gateLamp/bulb" from="0.6" to="1.1"/></object>
            </scene>
            """).Add("prefabs/props/lamp.xml", """
            <object name="lamp"><object name="bulb" at="0 2 0"><Bulb range="4" watts="40"/></object></object>
            """);
        Host.Scenes.Load("Yard");
        Host.Frame();

        var bulb = GameObject.FindFirst<Bulb>()!;
        Assert.Equal((9, 40), (bulb.range, bulb.watts));
        Assert.Equal(new Vector3(-3, 2, 4), bulb.Transform.Position);
        Assert.Equal("gateLamp", bulb.Transform.Parent!.Name);
        var dimmer = GameObject.FindFirst<Dimmer>()!;
        Assert.Same(bulb, dimmer.bulb);
        Assert.Equal(4, Host.Content.Prefab("props/lamp")!.GetComponentBelow<Bulb>(withHidden: true)!.range);
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
    }

    private sealed class Bulb : Component
    {
        public float range;
        public int watts;
    }

    private sealed class Dimmer : Component
    {
        public Bulb? bulb;
        public float from;
        public float to;
    }
}
