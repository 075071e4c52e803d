using Engine.Content;
using Korvath;
using Tests.Content;

namespace Tests.Player;

/// <summary>The game's keys with one of them changed, beside a window with tabs, a button of its own and two cards.</summary>
public sealed class KeyCheckTests
{
    private const string Window = """
        <window><WindowKeys tabs="#tabs"/>
          <button><OwnKey control="magazine"/></button>
          <box template="true"><OwnKey control="contents"/></box>
          <box template="true"><OwnKey control="contents"/></box>
        </window>
        """;

    [Theory]
    [InlineData("<skills keys=\"V\"", "<skills keys=\"I\"", "data/controls.xml: I would mean 'skills' and 'GamepadViewVertical' at once")]
    [InlineData("<quickSlot keys=\"Digit6\" pad=\"PadUp\"", "<quickSlot keys=\"Digit6\" pad=\"PadX\"", "data/controls.xml: PadX would mean 'quickSlot 6' and 'reload' at once")]
    [InlineData("<exit keys=\"X\"", "<exit keys=\"S\"", "data/controls.xml: S would mean 'exit' and 'signIn' at once")]
    [InlineData("<magazine keys=\"R\"", "<magazine keys=\"E\"", "windows/Trial.xml: E would mean 'magazine' and 'nextTab' at once")]
    [InlineData("<magazine keys=\"R\"", "<magazine keys=\"K\"", "windows/Trial.xml: K would mean 'magazine' and 'GamepadViewVertical' at once")]
    [InlineData("<contents pad=\"PadX\"", "<contents pad=\"PadY\"", "windows/Trial.xml: PadY would mean 'contents' and 'magazine' at once")]
    [InlineData("<goHome keys=\"H\"", "<goHome keys=\"Q\"")] // of another window
    public void A_key_that_would_do_two_things_in_one_place_is_told(string right, string wrong, params string[] faults)
    {
        _ = typeof(ControlBindings).Assembly; // its classes must be known
        var controls = File.ReadAllText(Path.Combine(GameContent.Folder, "data/controls.xml"));
        Assert.Contains(right, controls);
        using var content = new ContentFolder()
            .Add("data/controls.xml", controls.Replace(right, wrong, StringComparison.Ordinal))
            .Add("data/axes.xml", File.ReadAllText(Path.Combine(GameContent.Folder, "data/axes.xml")))
            .Add("windows/Trial.xml", Window);
        Assert.Equal(faults, ContentCheck.Run([content.Root]).Where(static fault => fault.Text.Contains("would mean"))
            .Select(static fault => $"{fault.File}: {fault.Text.Split(':')[0]}"));
    }
}
