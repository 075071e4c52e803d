using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// A scene's look: <c>&lt;look sky="#5E7FA3 #E9B27C #4A4238" glow="1" ambient="gradient" fog="linear 25 120 #D9A878"/&gt;</c>.
/// Colours of the sky and of a gradient run from above over the horizon to below.
/// </summary>
[Element("look")]
internal sealed class LookElement : ContentElement
{
    protected internal override void Read(ContentNode node, GameObject? parent)
    {
        var look = new Look();
        if (node.TryGet<List<Vector4>>("sky", out var sky) && Has(3, sky, node))
        {
            look.Sky.SetColour("_Top", sky[0]);
            look.Sky.SetColour("_Horizon", sky[1]);
            look.Sky.SetColour("_Ground", sky[2]);
        }
        look.Sky.SetNumber("_Glow", node.Get("glow", 1f));
        if (node.Text("ambient") is { } ambient)
            ReadAmbient(look, Words(ambient), node);
        if (node.Text("fog") is { } fog)
            ReadFog(look, Words(fog), node);
        node.ReportUnused();

        if (node.Scene is { } scene)
            scene.Look = look;
        else
            node.Report("only a scene has a look");
    }

    /// <summary>"sky 0.8", "gradient" with the sky's own colours or with three others, "colour #404858".</summary>
    private static void ReadAmbient(Look look, string[] words, ContentNode node)
    {
        if (!Enum.TryParse<AmbientSource>(words[0], ignoreCase: true, out var source))
        {
            node.Report($"ambient: '{words[0]}' is none of sky, gradient, colour");
            return;
        }
        look.Ambient = source;
        if (source == AmbientSource.Sky)
        {
            look.AmbientIntensity = words.Length > 1 ? Number(words[1], node) : 1;
            return;
        }
        var colours = words[1..].Select(word => Colour(word, node)).ToList();
        if (source == AmbientSource.Gradient && colours.Count == 0)
            colours = [look.Sky.GetColour("_Top"), look.Sky.GetColour("_Horizon"), look.Sky.GetColour("_Ground")];
        if (!Has(source == AmbientSource.Gradient ? 3 : 1, colours, node))
            return;
        look.AmbientSky = colours[0];
        (look.AmbientEquator, look.AmbientGround) = (colours[^1], colours[^1]);
        if (source == AmbientSource.Gradient)
            look.AmbientEquator = colours[1];
    }

    /// <summary>"linear 25 120 dusk" from metre to metre, "exponential 0.02 dusk", "exponentialSquared 0.02 dusk".</summary>
    private static void ReadFog(Look look, string[] words, ContentNode node)
    {
        if (!Enum.TryParse<FogMode>(words[0], ignoreCase: true, out var mode) || words.Length != (mode == FogMode.Linear ? 4 : 3))
        {
            node.Report("fog: write 'linear START END COLOUR' or 'exponential DENSITY COLOUR'");
            return;
        }
        look.HasFog = true;
        look.FogMode = mode;
        look.FogColour = Colour(words[^1], node);
        if (mode == FogMode.Linear)
            (look.FogStart, look.FogEnd) = (Number(words[1], node), Number(words[2], node));
        else
            look.FogDensity = Number(words[1], node);
    }

    private static bool Has(int count, List<Vector4> colours, ContentNode node)
    {
        if (colours.Count == count)
            return true;
        node.Report($"there are {colours.Count} colours in place of {count}");
        return false;
    }

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } words ? words : [""];

    private static Vector4 Colour(string text, ContentNode node)
    {
        if (node.Content.Palette.Find(text) is { } colour)
            return colour;
        node.Report($"'{text}' is no colour of the palette");
        return Vector4.One;
    }

    private static float Number(string text, ContentNode node)
    {
        if (WrittenNumber.TryRead(text, out float number))
            return number;
        node.Report($"'{text}' is no number");
        return 1;
    }
}
