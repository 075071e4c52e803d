using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>Reads every recipe and listens to it: none is silent, none more than a loudspeaker can play.</summary>
internal sealed class SoundCheck : IContentCheck
{
    private const float Faintest = -70; // decibels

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
        foreach (var take in recipe.Takes.Where(static take => !take.IsRepeated))
        {
            var sound = take.Render();
            if (sound.Loudness < Faintest)
                return "the sound is silent";
            if (sound.Peak > 1)
                return $"the sound reaches {sound.Peak:0.00} times full volume: give it less loudness, or some drive";
        }
        return null;
    }
}
