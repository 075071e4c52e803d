using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.UI.Hud;

public sealed class HudCornerTests
{
    /// <summary>A screen of 16 to 10 made them smaller than a wide one of the same width.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 800)]
    public void Every_letter_has_nine_pixels_on_the_screen_of_a_handheld(int width, int height)
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Width = width, Height = height, ContentRoots = [GameContent.Folder] });
        var hud = host.Content.Prefab("ui/hud")!.Copy();
        host.Run(0.1f);
        var heights = hud.GetComponentsBelow<Text>().ToLookup(LetterSize.Of, static text => $"{text.Name} of {text.Transform.Parent!.Name}");
        Assert.Empty(heights.Where(static height => height.Key < LetterSize.Smallest).SelectMany(static names => names));
        Assert.NotEmpty(heights);
    }
}
