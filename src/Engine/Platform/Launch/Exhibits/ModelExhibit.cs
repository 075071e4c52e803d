using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A model, which a picture shows from its front, side, back and from above on one sheet.</summary>
internal sealed class ModelExhibit() : GroundExhibit(RunOptions.Model, "model")
{
    private static readonly Vector3[] Sides = [new(0, 0.15f, 1), new(1, 0.15f, 0), new(0, 0.15f, -1), new(0, 1, -0.001f)];

    public override async Task Save(string file, CommandLine line)
    {
        if (line.Has(RunOptions.From))
        {
            await base.Save(file, line);
            return;
        }
        var views = new List<Picture>();
        foreach (var side in Sides)
        {
            Look(ExhibitBox(), side);
            await Wait.Frame;
            views.Add(await Take());
        }
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }
}
