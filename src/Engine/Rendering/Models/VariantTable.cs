using Engine.Content;

namespace Engine.Rendering;

/// <summary>A colour that differs between the variants of a model: its place across a cell, from 0 to 1, and how it looks in the first one.</summary>
internal readonly record struct VariantColour(float Place, float Glow, Vector4 First);

/// <summary>The colours of a model's variants, one cell of a texture for each variant, lowest row first.
/// A material's texture scale and offset choose the cell.</summary>
internal sealed class VariantTable
{
    public static readonly VariantTable None = new();

    private readonly Dictionary<string, VariantColour> _colours = [];
    private readonly int _columns = 1;
    private readonly int _rows = 1;

    private VariantTable() { }

    public VariantTable(string model, ContentNode node)
    {
        _columns = Math.Max(1, node.Get("columns", 1));
        _rows = Math.Max(1, node.Get("rows", 1));
        var colours = node.Children.ToArray();
        var pixels = new byte[_columns * colours.Length * _rows * 4];
        for (var i = 0; i < colours.Length; i++)
            Read(colours[i], i, colours.Length, pixels);
        node.ReportUnused();
        Texture = new Texture(model, _columns * colours.Length, _rows, pixels) { IsSharp = true };
    }

    /// <summary>None for a model without variants.</summary>
    public Texture? Texture { get; }

    public VariantColour? Find(string name) => _colours.TryGetValue(name, out var colour) ? colour : null;

    /// <summary>Shows the first variant.</summary>
    public Material CreateMaterial()
    {
        var material = new Material(Shader.Find(Texture is null ? "solid" : "figure")!) { name = Texture?.Name ?? "plain", Texture = Texture };
        material.SetTextureScale("_MainTex", new Vector2(1f / _columns, 1f / _rows));
        return material;
    }

    private void Read(ContentNode node, int place, int count, byte[] pixels)
    {
        var name = node.Text("name") ?? "";
        var values = node.Get("values", new List<Vector4>());
        var cells = _columns * _rows;
        if (values.Count != 1 && values.Count != cells)
            node.Report($"'{name}' has {values.Count} values for {cells} variants");
        if (values.Count == 0)
            values.Add(new Vector4(1, 0, 1, 1));

        for (var cell = 0; cell < cells; cell++)
        {
            var colour = values[cell % values.Count];
            var pixel = (cell / _columns * _columns * count + cell % _columns * count + place) * 4;
            for (var channel = 0; channel < 4; channel++)
                pixels[pixel + channel] = (byte)MathF.Round(colour[channel] * 255);
        }
        if (!_colours.TryAdd(name, new VariantColour((place + 0.5f) / count, node.Get("glow", 0f), values[0])))
            node.Report($"the colour '{name}' is there twice");
        node.ReportUnused();
    }
}
