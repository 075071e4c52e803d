using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;

namespace Services.Cloud;

/// <summary>A cloud in one file, which several devices may share. Without a file it lasts as long as the program.</summary>
public sealed class LocalCloudDatabase(string? file) : ICloudDatabase
{
    private static readonly JsonSerializerOptions Form = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly SafeFile? _file = file is null ? null : new SafeFile(file);
    private JsonObject _inMemory = [];
    private Task _last = Task.CompletedTask;

    /// <summary>Makes every read fail, as without a network.</summary>
    public bool FailsReads { get; set; }

    /// <summary>Makes every change fail, as without a network.</summary>
    public bool FailsWrites { get; set; }

    public Task<string?> Read(string path) => InTurn(() => OpenToRead().Get(path)?.ToJsonString(Form));

    public Task<IReadOnlyList<string>> ReadFirst(string path, string order, int count) => InTurn<IReadOnlyList<string>>(() =>
        OpenToRead().Get(path) is not JsonObject parent ? []
        : [.. parent.Select(static child => child.Value).OfType<JsonNode>().OrderBy(child => (child as JsonObject)?[order]?.ToString(), StringComparer.Ordinal).Take(count).Select(static child => child.ToJsonString(Form))]);

    public Task Write(string path, string json) => Change(tree => tree.Set(path, Parse(json)));

    public Task Remove(string path) => Change(tree => tree.Remove(path));

    /// <summary>Some flags come as bare words, which are no JSON.</summary>
    private static JsonNode? Parse(string json) => json switch
    {
        "True" => true,
        "False" => false,
        _ => JsonNode.Parse(json),
    };

    private Task Change(Action<JsonTree> change) => InTurn(() =>
    {
        if (FailsWrites)
            throw new IOException("The cloud can't be reached.");
        var tree = Open();
        change(tree);
        if (_file is null)
            _inMemory = tree.Root;
        else if (!_file.Write(Encoding.UTF8.GetBytes(tree.Root.ToJsonString(Form))))
            throw new IOException("The cloud's file can't be written.");
        return true;
    });

    private JsonTree OpenToRead() => FailsReads ? throw new IOException("The cloud can't be reached.") : Open();

    private JsonTree Open() => new(_file is null ? _inMemory : _file.Read(static text => JsonNode.Parse(text)!.AsObject()) ?? []);

    /// <summary>One after another, as they were asked for, and never within the asking frame.</summary>
    private Task<T> InTurn<T>(Func<T> act)
    {
        var turn = After(_last, act);
        _last = turn;
        return turn;
    }

    private static async Task<T> After<T>(Task earlier, Func<T> act)
    {
        await Wait.Frame;
        await ((Task)earlier).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        return Host.Current.IsStepped ? act() : await Task.Run(act);
    }
}
