using Engine.Audio.Recipes;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Scenes;

namespace Engine.Audio.Viewing;

/// <summary>A sound to be heard, or all of a folder as one picture, where no loudspeaker is at hand.</summary>
internal sealed class SoundExhibit() : Exhibit(Name)
{
    private static readonly Option<string> Name =
        new("--sound", "NAME", "plays a sound, or all of a folder; a picture shows them, FILE.wav saves them", OptionValue.Text);

    private readonly List<Recipe> _shown = [];

    public override async Task<bool> Open(string name)
    {
        var library = Host.Current.System<AudioSystem>().Library;
        _shown.Clear();
        _shown.AddRange(name.Split(',').SelectMany(library.FindAll));
        if (_shown.Count == 0)
            Log.Error($"There is no sound '{name}'.");
        foreach (var recipe in Host.Current.Options.IsOffscreen ? [] : _shown)
        {
            Sounds.Play(recipe.Id);
            await Wait.RealSeconds(recipe.Length + 0.3f);
        }
        return _shown.Count > 0;
    }

    public override Task Save(string file, CommandLine line)
    {
        // With several sounds, one take stands for those that differ by chance alone.
        var sounds = _shown.SelectMany(recipe => recipe.Takes.Where(take => _shown.Count == 1 || !take.IsRepeated).Select((take, i) =>
            (Name: recipe.Takes.Count > 1 ? $"{recipe.Id} {i + 1}" : recipe.Id, Sound: take.Render()))).ToArray();
        foreach (var (name, sound) in sounds)
            Console.WriteLine(SoundSheet.Describe(name, sound));
        if (file.EndsWith(".wav", StringComparison.OrdinalIgnoreCase))
        {
            WaveFile.Save([.. sounds.Select(entry => entry.Sound)], file);
            return Task.CompletedTask;
        }
        using var picture = SoundSheet.Draw(sounds);
        Write(picture, file);
        return Task.CompletedTask;
    }
}
