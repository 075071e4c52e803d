using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.RemoteValues;

namespace Tests.Configuration;

/// <summary>Remote values choose among authored variants.</summary>
public sealed class VariantTests : IDisposable
{
    private readonly Values _values = new();
    private readonly Host _host = TestHost.Start();

    public VariantTests() => OutsideServices.RemoteValues = _values;

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(RemoteConfigValueType.String, "", "first")]
    [InlineData(RemoteConfigValueType.String, "b", "second")]
    [InlineData(RemoteConfigValueType.String, "unknown", "first")]
    [InlineData(RemoteConfigValueType.Integer, "7", "first")]
    public void Only_a_text_that_names_a_variant_chooses_it(RemoteConfigValueType type, string fetched, string expected)
    {
        _values.Text = fetched;
        var (manager, styles) = Begin(type);
        InternetChecker.internetOn = true;
        Frames(6);
        Assert.Equal(expected, manager.GetAssociatedSubject_String("STYLE"));
        Assert.Null(manager.GetAssociatedSubject_Vector2("STYLE"));
        Assert.Equal(expected, Assert.Single(styles, style => style.ActiveSelf).Name);
    }

    [Fact]
    public void What_was_fetched_offline_is_asked_for_again()
    {
        var raised = 0;
        RemoteConfigManager.onFetched.Add(() => raised++);
        var (manager, styles) = Begin(RemoteConfigValueType.String);
        Frames(6);
        Assert.Equal((true, false, 0, 1), (manager.IsLoaded, manager.IsFetched, raised, _values.Fetches));

        InternetChecker.internetOn = true;
        _values.Text = "b";
        manager.TryFetchRemoteConfig();
        manager.TryFetchRemoteConfig();
        Frames(6);
        manager.TryFetchRemoteConfig();
        Assert.Equal((true, 1, 2), (manager.IsFetched, raised, _values.Fetches));
        Assert.Equal([false, true], styles.Select(style => style.ActiveSelf));
    }

    private static (RemoteConfigManager Manager, GameObject[] Styles) Begin(RemoteConfigValueType type)
    {
        var key = new RemoteConfigDataKey { key = "STYLE", valueType = type, defaultValue = Variant("a", "first"), testValues = [Variant("b", "second"), Variant("b", "third")] };
        var manager = new GameObject("core").AddComponent<RemoteConfigManager>();
        manager.configData = new RemoteConfigData { configItems = [key] };
        manager = Component.Copy(manager);

        var styles = new[] { "first", "second" }.Select(name => new GameObject(name).Copy()).ToArray();
        var view = new GameObject("view").AddComponent<RemoteConfigObjectSelector>();
        view.parameterKey = "STYLE";
        view.objectItems = [.. styles.Select(style => new RemoteConfigObjectSelector.ObjectItem { styleName = style.Name, Object = style })];
        view.GameObject.Copy();
        return (manager, styles);
    }

    private static RemoteConfigDataValue Variant(string name, string subject) => new() { stringValue = name, stringSubject = subject };

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            _host.Frame();
    }

    private sealed class Values : IRemoteValues
    {
        public string Text { get; set; } = "";

        public int Fetches { get; private set; }

        public Task<string> GetInstallationToken() => Task.FromResult("");

        public Task SetDefaults(IReadOnlyDictionary<string, object> defaults) => Task.CompletedTask;

        public async Task Fetch()
        {
            Fetches++;
            await Wait.Frame;
        }

        public Task Activate() => Task.CompletedTask;

        public RemoteValue Get(string key) => new(Text);
    }
}
