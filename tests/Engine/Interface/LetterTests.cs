using Engine.Content;

namespace Tests.Interface;

/// <summary>The game's own letters.</summary>
public sealed class LetterTests : InterfaceFixture
{
    private const string File = "data/letters.xml";

    [Theory]
    [InlineData("11:11", "88:88")]
    [InlineData("Größe", "GRÖSSE")]
    [InlineData("Привет, été", "ПРИВЕТ, ÉTÉ")]
    public void Counters_keep_their_width_and_small_letters_look_like_large_ones(string one, string other)
    {
        Content.Add(File, System.IO.File.ReadAllText(Path.Combine(GameContent.Folder, File)));
        Show($"""<text name="one" font="bold">{one}</text><text name="other" font="bold">{other}</text><text name="usual">{other}</text>""");
        Assert.Equal(Find("other").Width, Find("one").Width, 2f);
        Assert.NotEqual(Find("usual").Width, Find("one").Width, 2f);
    }

    [Theory]
    [InlineData("<letter signs='AB' strokes='0 0, 0 6'/><accent makes='Ä' of='A' strokes='0 8'/>", null)]
    [InlineData("<letter signs='AA' strokes='0 0, 0 6'/>", "2: the letter 'A' is there twice")]
    [InlineData("<letter signs='A' strokes='0 0, high'/>", "2: strokes: 'high' is no list of numbers that fits")]
    [InlineData("<letter signs='A' strokes='0 0, 0 0'/>", "2: strokes: a point follows itself")]
    [InlineData("<letter signs='A' lines='0 0'/>", "2: <letter> has no attribute 'lines'")]
    [InlineData("<accent makes='É' of='E' strokes='0 8'/>", "2: of: there is no letter 'E' above")]
    [InlineData("<letter signs='B' strokes='0 0'/>", "0: data/letters.xml has no letter 'A', so bold texts would mix two fonts")]
    public void A_letter_that_cant_be_cut_is_told_with_its_line(string letters, string? fault)
    {
        Content.Add(File, $"<letters>\n{letters}</letters>").Add("texts/en.json", "{ \"A\": \"B\" }");
        Assert.Equal(fault, ContentCheck.Run([Content.Root]).Select(static fault => $"{fault.Line}: {fault.Text}").FirstOrDefault());
    }

    [Fact]
    public void Sentences_have_small_letters_of_their_own_and_a_missing_one_is_told()
    {
        Content.Add(File, "<letters><letter signs='AB' strokes='0 0, 0 6; 9 6'/></letters>").Add("data/small_letters.xml", "<letters><letter signs='a' strokes='0 0, 0 4'/></letters>").Add("texts/en.json", "{ \"A\": \"ab\" }");
        Show("""<text name="small">aaaa</text><text name="large">bbbb</text><text name="bold" font="bold">aaaa</text>""");
        Assert.True(Find("small").Width * 2 < Math.Min(Find("large").Width, Find("bold").Width));
        Assert.Equal("data/small_letters.xml has no letter 'b', so sentences would have a large one there", Assert.Single(ContentCheck.Run([Content.Root])).Text);
    }
}
