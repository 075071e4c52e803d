namespace Korvath;

/// <summary>Battle pieces follow each other, so none may be lost below the fight, nor drown it, nor begin with the same bars every minute; also those that bundles bring.</summary>
internal sealed class MusicCheck : IContentCheck
{
    private const float Far = 3; // decibels
    private const int FewestPassages = 4; // waves come twice a minute

    public void Check(ContentStore content)
    {
        var names = content.AllAssets<LocationMusicPack>().SelectMany(static pack => pack.battleMusic).Select(static piece => $"sounds/{piece.Id}.xml").ToHashSet();
        var pieces = content.Files
            .Where(file => names.Contains(file[Math.Max(0, file.LastIndexOf("/sounds/", StringComparison.Ordinal) + 1)..]))
            .DistinctBy(content.Find) // a bundle's piece lies in the bundle, and where it will be played
            .Select(file => (File: file, Piece: content.Open(file)))
            .Select(static found => (found.File, Loudness: found.Piece?.Get("loudness", 0f) ?? 0, Passages: CountPassages(found.Piece)))
            .OrderBy(static piece => piece.Loudness)
            .ToArray();
        foreach (var (file, loudness, passages) in pieces)
        {
            if (pieces[pieces.Length / 2].Loudness is var usual && Math.Abs(loudness - usual) > Far)
                content.Report(new ContentFault(file, 1, $"a battle piece of {loudness} dB among others of {usual}"));
            if (passages < FewestPassages)
                content.Report(new ContentFault(file, 1, $"a battle piece that knows {passages} beginnings: let \"first\" name {FewestPassages} bars"));
        }
    }

    /// <summary>A sound that only plays another piece has no bars of its own, and passes.</summary>
    private static int CountPassages(ContentNode? piece) => piece is { Name: "music" } ? piece.Text("first")?.Split(' ').Length ?? 1 : FewestPassages;
}
