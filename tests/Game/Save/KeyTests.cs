using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Engine.Scenes;
using Korvath;
using Korvath.Storage;

namespace Tests.Save;

/// <summary>Players' devices hold these keys. A renamed one would lose what stands under it.</summary>
public sealed class KeyTests : SaveFixture
{
    private static readonly string[] OfTheRun = ["KK", "data.json", "Authorization", "RateUsTimerKey", "sum"];

    [Fact]
    public void Every_key_keeps_its_name_its_kind_and_its_default_and_goes_with_the_player_or_stays()
    {
        Start();
        var store = PlayerLocalDataController.Instance;
        foreach (var field in typeof(PlayerLocalDataController).GetFields())
            foreach (var value in field.GetValue(store) is IEnumerable<object> list ? list : [field.GetValue(store)!])
                value.GetType().GetMethod("ResetValue")?.Invoke(value, null);
        foreach (var property in typeof(PlayerLocalDataController).GetProperties())
            if (property.Name != "Instance")
                property.PropertyType.GetMethod("ResetValue")?.Invoke(property.GetValue(store), null);
        foreach (var method in typeof(PlayerLocalDataController).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            if (method.Name.StartsWith("Set"))
                method.Invoke(store, Array.ConvertAll(method.GetParameters(), parameter => Sample(parameter.ParameterType, method.Name)));
        Quit();

        var held = JsonNode.Parse(File.ReadAllText(Path.Combine(DeviceFolder, "preferences.json")))!.AsObject();
        Start();
        PlayerLocalDataController.Instance.ForgetPlayer();
        var lines = held.Where(entry => !OfTheRun.Contains(entry.Key))
            .Select(static entry => $"{entry.Key} = {entry.Value!.ToJsonString()}{(Engine.Storage.Preferences.Has(entry.Key) ? ", stays" : "")}").Order(StringComparer.Ordinal);
        Assert.Equal(File.ReadAllText(Path.Combine(GameContent.TestFolder, "Game", "Save", "keys.txt")), string.Join('\n', lines) + "\n");
    }

    private static object Sample(Type type, string method) => type switch
    {
        _ when type == typeof(int) => 3,
        _ when type == typeof(bool) => true,
        _ when type == typeof(float) => 0.25f,
        _ when type == typeof(string) => method,
        _ when type == typeof(int[]) => new[] { 5, 0, 12 },
        _ when type == typeof(Vector2) => new Vector2(1.5f, 2.5f),
        _ => LocationGroupType.Hardcore,
    };

    [Fact]
    public void Stored_values_keep_their_bounds_and_bear_what_others_wrote()
    {
        Start();
        var number = new StoredInt("n", 500);
        number.SetBounds(0, 100);
        (number.Value, var upper) = (150, 0);
        upper = number.Value;
        number.Value = -5;
        Assert.Equal((100, 0), (upper, number.Value));
        number.ResetValue();
        Assert.Equal(500, number.Value);

        var heard = new List<int>();
        var observed = new EventStoredInt(0, "n");
        observed.SetBounds(0, 100);
        observed.AddListenerAndRun(PlayerLocalDataController.Instance, heard.Add);
        observed.Value = 300;
        observed.Value = 300;
        Assert.Equal([500, 100, 100], heard);
        Assert.Equal((true, 100), (observed.IsMax(), number.Value));

        var (epoch, instant) = (new DateTime(1970, 1, 1), new DateTime(2024, 2, 29, 13, 14, 15, DateTimeKind.Local));
        var date = new StoredDateTime("d", epoch);
        foreach (var text in (string[])["", "soon", "-", "99999999999999999999"])
        {
            Engine.Storage.Preferences.Set("d", text);
            Assert.Equal(epoch, date.Value);
        }
        date.Value = instant;
        Assert.Equal((instant, DateTimeKind.Local), (date.Value, date.Value.Kind));
        Assert.Equal([], IntArrayText.Read("5|x|"));
        Assert.Equal([5, 0, 12], IntArrayText.Read("5|0|12|"));
    }

    /// <summary>Some values are hardly ever set, and each window that showed one would stay in memory.</summary>
    [Fact]
    public void A_value_lets_go_of_listeners_that_are_gone()
    {
        Start();
        var value = new EventValue<int>(0);
        var windows = Enumerable.Range(0, 5).Select(_ => Listen(value)).ToList();
        GC.Collect();
        Assert.InRange(windows.Count(static window => window.IsAlive), 0, 1);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference Listen(EventValue<int> value)
    {
        var window = new GameObject("window").Copy();
        value.AddListenerAndRun(window.AddComponent<FreeMoment>(), static _ => { });
        Component.Destroy(window);
        Frames(2);
        return new WeakReference(window);
    }
}
