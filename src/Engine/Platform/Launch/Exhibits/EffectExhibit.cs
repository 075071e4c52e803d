using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A prefab of particles, of which a picture shows six moments on one sheet: the times of <c>--at</c>, or such as suit most effects.</summary>
internal sealed class EffectExhibit() : GroundExhibit(RunOptions.Effect, "prefab")
{
    private const float Rehearsal = 0.8f; // seconds

    private static readonly float[] Moments = [0.034f, 0.1f, 0.25f, 0.5f, 0.9f, 1.6f];

    public override async Task Save(string file, CommandLine line)
    {
        if (!line.Has(RunOptions.From))
            Look(await Rehearse(), new Vector3(0.4f, 0.25f, -1));
        Restart();
        var start = Time.Now;
        var views = new List<Picture>();
        foreach (var moment in line.Get(RunOptions.At, Moments))
        {
            await Wait.Until(() => Time.Now >= start + moment - 1e-4);
            views.Add(await Take());
        }
        using var sheet = Picture.Sheet(views, columns: 3);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }

    /// <summary>Plays the effect once to see how much room it takes.</summary>
    private static async Task<Box> Rehearse()
    {
        Restart();
        var box = Box.Around(Shown.Transform.Position, new Vector3(0.3f));
        for (var end = Time.Now + Rehearsal; Time.Now < end; await Wait.Frame)
            foreach (var effect in Shown.GetComponentsBelow<ParticleSystem>())
                box = box.With(effect.Bounds);
        return box;
    }

    private static void Restart()
    {
        Shown.SetActive(false);
        Shown.SetActive(true);
    }
}
