using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using Engine.Scenes;

namespace Services.RemoteValues;

/// <summary>Reads a file in place of a server: an object of texts, numbers and flags.</summary>
public sealed class LocalRemoteValues(string? file) : IRemoteValues
{
    private Dictionary<string, string> _defaults = [];
    private Dictionary<string, string> _fetched = [];
    private Dictionary<string, string> _active = [];

    public async Task<string> GetInstallationToken()
    {
        await Wait.Frame;
        return RandomNumberGenerator.GetHexString(32);
    }

    public async Task SetDefaults(IReadOnlyDictionary<string, object> defaults)
    {
        await Wait.Frame;
        _defaults = defaults.ToDictionary(pair => pair.Key, pair => Convert.ToString(pair.Value, CultureInfo.InvariantCulture) ?? "");
    }

    public async Task Fetch()
    {
        await Wait.Frame;
        if (file is null)
            return;
        using var values = JsonDocument.Parse(File.ReadAllText(file));
        _fetched = values.RootElement.EnumerateObject().ToDictionary(value => value.Name, value => value.Value.ToString());
    }

    public async Task Activate()
    {
        await Wait.Frame;
        _active = _fetched;
    }

    public RemoteValue Get(string key) => new(_active.GetValueOrDefault(key) ?? _defaults.GetValueOrDefault(key) ?? "");
}
