using System.Diagnostics;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using Engine.Platform;

namespace Engine.Storage;

/// <summary>The preferences in memory and their file. Changes of one frame are written together, in the background,
/// into a new file that takes the place of the old one; the one before is kept.</summary>
internal sealed class PreferenceFile : HostSystem
{
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.8);

    private readonly Dictionary<string, object> _values;
    private readonly SafeFile? _file;
    private readonly Stopwatch _sinceChange = new();
    private Task<bool> _writing = Task.FromResult(true);

    /// <summary>Without a folder everything stays in memory.</summary>
    public PreferenceFile(string? folder)
    {
        _file = folder is null ? null : new SafeFile(Path.Combine(folder, "preferences.json"));
        _values = _file?.Read(Parse) ?? [];
    }

    public object? Get(string key) => _values.GetValueOrDefault(key);

    public void Set(string key, object? value)
    {
        if (value is null)
        {
            if (!_values.Remove(key))
                return;
        }
        else if (_values.TryGetValue(key, out var present) && present.Equals(value))
            return;
        else
            _values[key] = value;
        _sinceChange.Start();
    }

    public override void EndFrame()
    {
        if (!_writing.IsCompleted)
            return;
        RememberFailure();
        if (_sinceChange.IsRunning && _sinceChange.Elapsed > Delay)
            Write();
    }

    /// <summary>Writes what has changed and waits for it.</summary>
    public void Flush()
    {
        _writing.Wait();
        RememberFailure();
        if (_sinceChange.IsRunning)
            Write();
        _writing.Wait();
    }

    /// <summary>A program in the background may be ended without a word.</summary>
    public override void SetPaused(bool paused)
    {
        if (paused)
            Flush();
    }

    public override void Dispose()
    {
        Flush();
        base.Dispose();
    }

    /// <summary>What could not be written is still to be written.</summary>
    private void RememberFailure()
    {
        if (_writing.Result)
            return;
        _writing = Task.FromResult(true);
        _sinceChange.Start();
    }

    private void Write()
    {
        _sinceChange.Reset();
        if (_file is not { } file)
            return;
        var values = _values.ToArray();
        _writing = Task.Run(() => file.Write(Format(values)));
    }

    private static Dictionary<string, object> Parse(byte[] text)
    {
        using var stored = JsonDocument.Parse(text);
        var values = new Dictionary<string, object>();
        foreach (var entry in stored.RootElement.EnumerateObject())
            values[entry.Name] = entry.Value.ValueKind == JsonValueKind.String ? entry.Value.GetString()!
                : entry.Value.TryGetInt32(out var whole) ? (object)whole : entry.Value.GetSingle();
        return values;
    }

    private static byte[] Format(KeyValuePair<string, object>[] values)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in values)
            {
                writer.WritePropertyName(key);
                if (value is string written)
                    writer.WriteStringValue(written);
                else
                    writer.WriteRawValue(NumberText(value));
            }
            writer.WriteEndObject();
        }
        return text.ToArray();
    }

    /// <summary>A point or an exponent tells a float from a whole number.</summary>
    private static string NumberText(object value)
    {
        if (value is int whole)
            return whole.ToString(CultureInfo.InvariantCulture);
        var text = (float.IsFinite((float)value) ? (float)value : 0).ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }
}
