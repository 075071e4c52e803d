using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Storage;

/// <summary>The preferences in memory and their file. Changes of one frame are written together, in the background,
/// into a new file that takes the place of the old one; the one before is kept.</summary>
internal sealed class PreferenceFile : HostSystem
{
    private const double Delay = 0.8;

    private readonly SafeFile? _file;
    private Dictionary<string, object> _values;
    private Dictionary<string, object>? _scratched;
    private Task<bool>? _writing;
    private TaskCompletionSource<bool>? _asked;
    private TaskCompletionSource<bool>? _promised;
    private bool _hasWritten;

    /// <summary>The first of the changes that are still to be written, by the clock of the frames: a stepped run writes at the same moments on any machine.</summary>
    private double? _changedAt;

    /// <summary>Without a folder everything stays in memory.</summary>
    public PreferenceFile(string? folder)
    {
        _file = folder is null ? null : new SafeFile(Path.Combine(folder, "preferences.json"));
        _values = _file?.Read(Parse) ?? _scratched ?? [];
    }

    /// <summary>The disk refused the last write, which is tried again until it succeeds.</summary>
    public bool IsFailing { get; private set; }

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
        _changedAt ??= Time.RealNow;
    }

    public void DeleteAllBut(Predicate<string> stays)
    {
        foreach (var key in _values.Keys.Where(key => !stays(key)).ToArray())
            Set(key, null);
    }

    /// <summary>Writes at the end of this frame; true once it is on the disk.</summary>
    public Task<bool> Write() => (_asked ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;

    /// <summary>Takes the kept copy, if it passes the test. Once this run has written, the copy is from this run, too.</summary>
    public bool GoBack(Func<bool> canUse)
    {
        if (_hasWritten || _file is not { } file)
            return false;
        var present = _values;
        if (file.ReadKept(Parse, kept => Try(kept, canUse)) is not null)
            return true;
        _values = present;
        return false;
    }

    public override void EndFrame()
    {
        if (_writing is { IsCompleted: false })
            return;
        NoteResult();
        if (_asked is not null || Time.RealNow - _changedAt > Delay)
            Begin();
        if (Host.Current.IsStepped)
            NoteResult(); // waits for it, so that who asked hears in the same frame on any machine
    }

    /// <summary>Writes what has changed and waits for it.</summary>
    public void Flush()
    {
        NoteResult();
        Begin();
        NoteResult();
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

    private bool Try(Dictionary<string, object> values, Func<bool> canUse)
    {
        _values = values;
        return canUse();
    }

    private void Begin()
    {
        (_promised, _asked) = (_asked, null);
        _writing = _changedAt is not null && _file is { } file ? Write(file, _values.ToArray()) : Task.FromResult(true);
        _changedAt = null;
    }

    private Task<bool> Write(SafeFile file, KeyValuePair<string, object>[] values)
    {
        _hasWritten = true;
        return Task.Run(() => file.Write(Format(values)));
    }

    /// <summary>What could not be written is still to be written.</summary>
    private void NoteResult()
    {
        if (_writing is not { } ended)
            return;
        _writing = null;
        IsFailing = !ended.Result;
        if (IsFailing)
            _changedAt ??= Time.RealNow;
        _promised?.SetResult(!IsFailing);
        _promised = null;
    }

    private Dictionary<string, object> Parse(byte[] text)
    {
        using var stored = JsonDocument.Parse(text);
        var values = new Dictionary<string, object>();
        foreach (var entry in stored.RootElement.EnumerateObject())
            if (entry.Name != JsonSum.Key)
                values[entry.Name] = entry.Value.ValueKind == JsonValueKind.String ? entry.Value.GetString()!
                    : entry.Value.TryGetInt32(out var whole) ? (object)whole : entry.Value.GetSingle();
        if (JsonSum.IsRight(stored.RootElement))
            return values;
        _scratched ??= values; // better than none, should no copy be whole
        throw new JsonException("its sum is wrong");
    }

    private static byte[] Format(KeyValuePair<string, object>[] values)
    {
        using var plain = JsonDocument.Parse(Format(values, sum: null));
        return Format(values, JsonSum.Of(plain.RootElement));
    }

    private static byte[] Format(KeyValuePair<string, object>[] values, string? sum)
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
            if (sum is not null)
                writer.WriteString(JsonSum.Key, sum);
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
