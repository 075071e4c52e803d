using Engine.Interface;
using Engine.Platform;

namespace Tests.Interface;

public sealed class PlaceTests : InterfaceFixture
{
    [Theory]
    [InlineData("at='center' size='100x50'", "910 515 1010 565")]
    [InlineData("at='bottom-right -330 60' size='300x90'", "1290 60 1590 150")]
    [InlineData("at='fill 60 130 50 40'", "60 40 1870 950")]
    [InlineData("at='fill -14'", "-14 -14 1934 1094")]
    [InlineData("at='fill-top 10 20 -5' size='0x100'", "10 975 1900 1075")]
    [InlineData("at='fill-left 30 40 7' size='100x0'", "7 40 107 1050")]
    [InlineData("at='top 0 -20' size='100x50' pivot='0 0.5'", "960 1035 1060 1085")]
    [InlineData("at='center' size='100x50' scale='-1 2 1'", "1010 490 910 590")]
    [InlineData("at='center' size='100x50' turn='90'", "985 490 935 590")]
    public void An_element_stands_where_its_file_says(string attributes, string corners)
    {
        Show($"<box name='it' {attributes}/>".Replace('\'', '"'));
        Assert.Equal(corners, Corners("it"));
    }

    [Theory]
    [InlineData("", 2400, 1080, 1)]
    [InlineData("", 1440, 1080, 0.75)]
    [InlineData("match='1'", 1440, 1080, 1)]
    [InlineData("match='0' reference='960x540'", 1920, 1080, 2)]
    public void A_canvas_fits_its_reference_size_into_the_screen(string canvas, int width, int height, double scale)
    {
        ScreenSize = (width, height);
        Show("<box name='it' at='bottom-left 10 20' size='100x50'><box name='inner' at='fill' scale='-1 1 1'/></box>".Replace('\'', '"'), canvas.Replace('\'', '"'));
        Assert.Equal(FormattableString.Invariant($"{10 * scale:0.#} {20 * scale:0.#} {110 * scale:0.#} {70 * scale:0.#}"), Corners("it"));
        Assert.Equal(FormattableString.Invariant($"{110 * scale:0.#} {20 * scale:0.#} {10 * scale:0.#} {70 * scale:0.#}"), Corners("inner"));
        Assert.Equal(new Vector3(width, height, 0), Find("canvas").GetWorldCorners()[2]);
    }

    [Fact]
    public void Writing_one_member_moves_the_others_at_once()
    {
        Show("<box name='frame' at='center' size='400x200'><box name='it' at='fill'/></box>".Replace('\'', '"'));
        var (frame, rect) = (Find("frame"), Find("it"));
        rect.LowerLeftOffset = new Vector2(10, 20);
        Assert.Equal((new Vector2(390, 180), new Vector2(-10, -20)), (rect.Size, rect.SizeDelta));
        frame.Width = 600;
        Assert.Equal("670 460 1260 640", Corners("it"));
        rect.Position = new Vector3(100, 100, 0);
        rect.SizeDelta = Vector2.Zero;
        Assert.Equal("-200 0 400 200", Corners("it"));
        rect.AnchoredPosition = new Vector2(float.NaN, 0);
        Assert.Equal("-200 0 400 200", Corners("it"));
        Assert.Contains(Log.Entries, entry => entry.Text.Contains("no number"));
    }

    [Fact]
    public void Rows_and_columns_share_their_room_and_follow_their_content()
    {
        Show("""
            <column name="list" at="top-left" gap="10" size="600x0"><row name="first" gap="20"><box name="wide" grow="1"/><box name="fixed" size="200x50"/></row>
            <box name="hidden" size="50x50" off="true"/><box name="last" size="100x30"/></column>
            """);
        Assert.Equal(("0 1030 380 1080", "400 1030 600 1080", "250 990 350 1020"), (Corners("wide"), Corners("fixed"), Corners("last")));
        Find("first").Transform.Find("fixed")!.GameObject.SetActive(false);
        Find("list").Transform.Find("hidden")!.GameObject.SetActive(true);
        Find("list").GameObject.GetComponent<Column>()!.Arrange();
        Assert.Equal("275 1020 325 1070", Corners("hidden"));
        Assert.Equal(1, Find("hidden").SiblingIndex);
    }
}
