using Engine.Audio.Viewing;
using Engine.Interface;

namespace Engine.Platform.Launch;

/// <summary>All that the program can open by an option instead of starting the game. A game adds its own before it is launched.</summary>
public static class Exhibits
{
    public static readonly List<Exhibit> All =
    [
        new SceneExhibit(),
        new EffectExhibit(),
        new ClipExhibit(), // before the two whose options say on what it plays
        new GroundExhibit(RunOptions.Prefab, "prefab"),
        new ModelExhibit(),
        new SoundExhibit(),
        new WindowExhibit(),
    ];
}
