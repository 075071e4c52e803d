using System.Text.Encodings.Web;
using System.Text.Json;
using Engine.Platform;

namespace Services.Events;

/// <summary>Writes each event as one line of JSON. A full file makes room for a new one; the one before is kept.</summary>
public sealed class EventLog(string? folder)
{
    private const long MostBytes = 1 << 20;

    private readonly JsonSerializerOptions _plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The log as one of the services that receive events; its name stands in each line.</summary>
    public IEventTracker Tracker(string service) => new NamedTracker(this, service);

    private void Write(string service, string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        if (folder is null)
            return;
        var line = new Dictionary<string, object?> { ["time"] = Device.UtcNow, ["service"] = service, ["event"] = name };
        if (parameters is { Count: > 0 })
            line["parameters"] = parameters;
        var file = new FileInfo(Path.Combine(folder, "events.log"));
        if (file is { Exists: true, Length: > MostBytes })
            file.MoveTo(Path.Combine(folder, "events.old.log"), overwrite: true);
        File.AppendAllText(Path.Combine(folder, "events.log"), JsonSerializer.Serialize(line, _plain) + "\n");
    }

    private sealed class NamedTracker(EventLog log, string service) : IEventTracker
    {
        public void Report(string name, IReadOnlyDictionary<string, object?>? parameters) => log.Write(service, name, parameters);
    }
}
