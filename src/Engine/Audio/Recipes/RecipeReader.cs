using System.Security.Cryptography;
using System.Text;
using Engine.Audio.Synthesis;
using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>Reads one recipe and those that it quotes.</summary>
internal sealed class RecipeReader(SoundLibrary library, string id, RecipeReader? quotedBy)
{
    private const int Version = 4; // of the synthesiser: a new one renders everything anew
    private const float LongestSound = 120;
    private const float MiddleRoom = 0.8f;
    private const int UsualTakes = 3;
    private const float Rare = 4; // seconds; what lasts longer isn't heard often

    private readonly Dictionary<Recipe, int> _quoted = [];
    private readonly StringBuilder _written = new();
    private bool _isMusic;

    public Recipe? Read(ContentNode node)
    {
        if (node.Name is not ("sound" or "music"))
        {
            node.Report($"<{node.Name}> is neither sound nor music");
            return null;
        }

        _written.Append(Version).Append(node.Markup);
        _isMusic = node.Name == "music";
        var shape = new RecipeShape(
            node.Get("length", 0f),
            Math.Max(0.05f, node.Get("room", MiddleRoom)),
            node.TryGet("loudness", out float loudness) ? loudness : null,
            Math.Clamp(node.Get("drive", 0f), 0, 1),
            IsLoop: _isMusic || node.Get("loop", false),
            IsWide: _isMusic || node.Get("wide", false));
        var piece = _isMusic ? new Piece(node, this, shape, Fingerprint) : null;
        var vary = node.Children.FirstOrDefault(child => child.Name == "vary");
        var recipe = new Recipe
        {
            Id = id,
            Bus = BusTree.FullPath(node.Text("bus") ?? (_isMusic ? "Music" : "SFX")),
            Near = Math.Max(0.1f, node.Get("near", 3f)),
            Far = Math.Max(0.2f, node.Get("far", 40f)),
            Most = Math.Max(1, node.Get("most", 8)),
            Fade = Math.Max(0, node.Get("fade", 0.1f)),
            IsLoop = shape.IsLoop,
            Piece = piece,
            VaryPitch = vary?.Get("pitch", 0f) ?? 0,
            VaryVolume = vary?.Get("volume", 0f) ?? 0,
            Takes = piece is null ? ReadTakes(node, shape) : [piece.Round],
        };
        node.ReportUnused();
        if (recipe.Length is > 0 and <= LongestSound)
            return recipe;
        node.Report($"it lasts {recipe.Length} seconds; a sound has more than 0 and at most {LongestSound}");
        return null;
    }

    /// <summary>The layers below an element, one after the other as written.</summary>
    public IReadOnlyList<Layer> ReadLayers(ContentNode parent)
    {
        var layers = new List<Layer>();
        foreach (var node in parent.Children.Where(child => child.Name is not ("vary" or "take")))
        {
            if (ReadLayer(node) is not { } layer)
                continue;
            layers.Add(layer);
            node.ReportUnused();
        }
        return layers;
    }

    /// <summary>Its layers; an instrument without any is a tone itself.</summary>
    public IReadOnlyList<Layer> ReadInstrument(ContentNode node)
    {
        node.Text("name");
        IReadOnlyList<Layer> layers = node.Children.Any() ? ReadLayers(node) : [new Tone(node)];
        node.ReportUnused();
        return layers;
    }

    private Layer? ReadLayer(ContentNode node)
    {
        switch (node.Name)
        {
            case "tone":
                return new Tone(node);
            case "noise":
                return new Noise(node);
            case "voice":
                return new Throat(node, _isMusic ? Note.MiddleC : Throat.Speech); // a choir sings what is written
            case "sound":
                return ReadQuote(node);
            default:
                node.Report($"a sound is made of tone, noise, voice and sound, not of {node.Name}");
                return null;
        }
    }

    private Quote? ReadQuote(ContentNode node)
    {
        var name = node.Text("name") ?? "";
        for (var reader = this; reader is not null; reader = reader.QuotedBy)
            if (reader.Id == name)
            {
                node.Report($"the sound '{name}' contains itself");
                return null;
            }
        if (library.Find(name, this) is { } quoted)
        {
            _written.Append(quoted.Takes[0].Fingerprint);
            var before = _quoted.GetValueOrDefault(quoted);
            _quoted[quoted] = before + 1;
            return new Quote(node, quoted, before, library.Store);
        }
        node.Report($"there is no sound '{name}'");
        return null;
    }

    private string Id => id;

    private RecipeReader? QuotedBy => quotedBy;

    private IReadOnlyList<Take> ReadTakes(ContentNode node, RecipeShape shape)
    {
        var common = ReadLayers(node);
        var takes = node.Children.Where(child => child.Name == "take")
            .Select(take => (Layers: (IReadOnlyList<Layer>)[.. common, .. ReadLayers(take)], IsRepeated: take.Repetition > 0)).ToList();
        if (takes.Count == 0)
            takes.Add((common, false));
        var count = node.Get("takes", !shape.IsLoop && IsOftenHeard(takes[0].Layers) ? UsualTakes : 1);
        for (var i = 0; takes.Count < count; i++)
            takes.Add((takes[i].Layers, true));
        return takes.Select((take, i) => new Blend(Fingerprint(i), take.Layers, shape, i, take.IsRepeated)).ToArray();
    }

    /// <summary>Short sounds with chance in them: they come often, and should differ each time.</summary>
    private static bool IsOftenHeard(IReadOnlyList<Layer> layers) => layers.Any(layer => layer.HasChance) && layers.Max(layer => layer.End) < Rare;

    private string Fingerprint(int take) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{take}{_written}")))[..32];
}
