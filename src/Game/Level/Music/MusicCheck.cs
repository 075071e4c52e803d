namespace Korvath;

/// <summary>Battle pieces follow each other, so none may be lost below the fight, nor drown it; also those that bundles bring.</summary>
internal sealed class MusicCheck : IContentCheck
{
    private const float Far = 3; // decibels

    public void Check(ContentStore content)
    {
        var names = content.AllAssets<LocationMusicPack>().SelectMany(static pack => pack.battleMusic).Select(static piece => $"sounds/{piece.Id}.xml").ToHashSet();
        var pieces = content.Files
            .Where(file => names.Contains(file[Math.Max(0, file.LastIndexOf("/sounds/", StringComparison.Ordinal) + 1)..]))
            .DistinctBy(content.Find) // a bundle's piece lies in the bundle, and where it will be played
            .Select(file => (File: file, Loudness: content.Open(file)?.Get("loudness", 0f) ?? 0))
            .OrderBy(static piece => piece.Loudness)
            .ToArray();
        foreach (var (file, loudness) in pieces)
            if (pieces[pieces.Length / 2].Loudness is var usual && Math.Abs(loudness - usual) > Far)
                content.Report(new ContentFault(file, 1, $"a battle piece of {loudness} dB among others of {usual}"));
    }
}
