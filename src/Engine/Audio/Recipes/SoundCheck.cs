using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>Reads every recipe and listens to it: none is silent or crushed.</summary>
internal sealed class SoundCheck : IContentCheck
{
    private const float Faintest = -70; // decibels
    private const float Crushed = 4;    // against full volume, before it is rounded off

    public void Check(ContentStore content)
    {
        using var store = new SoundStore(null, isHeard: false);
        var library = new SoundLibrary(content, store);
        // Music takes a second a piece to render; its notes are read, which finds what is misspelt.
        var sounds = library.FindAll("").Where(recipe => !recipe.IsMusic).ToArray();
        var faults = sounds.AsParallel().Select(recipe => (recipe.Id, Fault: FaultOf(recipe))).Where(entry => entry.Fault is not null).ToArray();
        foreach (var (id, fault) in faults)
            content.Report(new ContentFault($"sounds/{id}.xml", 1, fault!));
    }

    private static string? FaultOf(Recipe recipe)
    {
        foreach (var take in recipe.Takes)
        {
            var sound = take.Render();
            if (sound.Loudness < Faintest)
                return "the sound is silent";
            if (sound.Peak > Crushed)
                return $"the sound reaches {sound.Peak:0.0} times full volume";
        }
        return null;
    }
}
