/*
 * Builds one sheet of a model: the eye moves around its box for four pictures, and a model whose
 * colour table has several cells adds pictures of a row with one figure per cell. VariantsOf turns
 * the table's texture scale into offsets, and PlaceVariants gives figure i the offset i. With
 * --from on the line, the base class saves its own picture instead.
 */
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A model, which a picture shows from its front, side, back and from above on one sheet, with all its variants below.</summary>
internal sealed class ModelExhibit() : GroundExhibit(RunOptions.Model, "model")
{
    private const string Table = "_MainTex";

    /// <summary>
    /// The last direction leans a thousandth off the vertical, because a view straight down has no
    /// heading of its own.
    /// </summary>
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
        if (VariantsOf(Shown) is { Count: > 1 } variants)
            views.AddRange(await Take(PlaceVariants(variants)));
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }

    /// <summary>The places of the cells in its table of colours, lowest row first.</summary>
    private static List<Vector2> VariantsOf(GameObject item)
    {
        var cells = new List<Vector2>();
        if (item.GetComponentBelow<Renderer>()?.SharedMaterial is not { Texture: not null } material)
            return cells;
        var size = material.GetTextureScale(Table);
        // A scale of 0.25 by 0.5 gives four columns in two rows, so eight offsets from (0, 0) to
        // (0.75, 0.5). Stopping at 0.999 keeps a sum that rounding leaves just below 1 from adding
        // a cell.
        for (var y = 0f; y < 0.999f; y += size.Y)
            for (var x = 0f; x < 0.999f; x += size.X)
                cells.Add(new Vector2(x, y));
        return cells;
    }

    private static FigureRow PlaceVariants(List<Vector2> cells)
    {
        var row = new FigureRow(Shown, ExhibitBox().Size, cells.Count);
        row.TurnTo(155);
        for (var i = 0; i < cells.Count; i++)
            foreach (var renderer in row.Figures[i].GetComponentsBelow<Renderer>())
            {
                renderer.Material?.SetTextureOffset(Table, cells[i]);
                (renderer as FigureRenderer)?.ShowForm(i);
            }
        return row;
    }
}
