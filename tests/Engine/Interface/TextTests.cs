using Engine.Interface;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Interface;

public sealed class TextTests : InterfaceFixture
{
    [Theory]
    [InlineData("Save your progress", "Save |your |progress")]
    [InlineData("진행 상황 저장", "진행 |상황 |저장")]
    [InlineData("進行状況。（保存）", "進|行|状|況。|（保|存）")]
    [InlineData("キャッシュ3個", "キャッ|シュ|3|個")]
    [InlineData("已杀死：12个", "已|杀|死：|12|个")]
    [InlineData("long\u200Bword 5-7", "long\u200B|word |5-7")]
    public void Lines_end_where_their_script_allows_it(string text, string parts)
    {
        var broken = text[..1];
        for (var i = 1; i < text.Length; i++)
            broken += (LineBreaks.CanBreakBetween(text[i - 1], text[i]) ? "|" : "") + text[i];
        Assert.Equal(parts, broken);
    }

    [Theory]
    [InlineData("<COLOR=#6DB331>PERK</COLOR>", "PERK")]
    [InlineData("a<color=white>b<Size=36>c</size></color>", "abc")]
    [InlineData("a<color=#12>b</color>", "a<color=#12>b</color>")]
    [InlineData("1 < 2 <color=red>b", "1 < 2 <color=red>b")]
    [InlineData("<color=red>a<size=36>b</color></size>", "<color=red>ab</color>")]
    public void Markup_takes_no_room_unless_it_is_broken(string marked, string shown)
    {
        Show("""<text name="marked"/><text name="plain" markup="false"/>""");
        Find("marked").GameObject.GetComponent<Text>()!.Content = marked;
        Find("plain").GameObject.GetComponent<Text>()!.Content = shown;
        Assert.Equal(Find("plain").Width, Find("marked").Width);
    }

    /// <summary>Letters are kept on one page; a text that runs through thousands of codes must not push those out that stand beside it.</summary>
    [Fact]
    public void A_text_that_runs_through_all_letters_leaves_its_neighbour_whole()
    {
        using var folder = new Content.ContentFolder();
        folder.Add("prefabs/canvas.xml", """
            <canvas><text name="still" at="left" fontSize="60">무기 강화 Ж 弾薬 12/90</text><text name="busy" at="right" size="900x200" fontSize="60"/></canvas>
            """);
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = 640, Height = 360, ContentRoots = [folder.Root] });
        host.Content.Prefab("canvas")!.Copy();
        var busy = GameObject.Find("busy")!.GetComponent<Text>()!;
        busy.HidesUnknownLetters = true;
        var before = PictureOfLeftHalf(host);
        for (var code = 0xAC00; code < 0xD7A0; code += 40)
        {
            busy.Content = string.Concat(Enumerable.Range(code, 40).Select(letter => (char)letter));
            host.Frame();
        }
        busy.Content = "";
        Assert.Contains(before, value => value > 100);
        Assert.Equal(before, PictureOfLeftHalf(host));
    }

    /// <summary>A player may type his name in a script that his machine can't show.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_letter_that_no_font_has_leaves_its_neighbour_whole(bool isBold)
    {
        using var folder = new Content.ContentFolder();
        folder.Add("prefabs/canvas.xml", """<canvas><text name="name" at="right" fontSize="60"/><text at="left" fontSize="60">still</text></canvas>""");
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = 640, Height = 360, ContentRoots = [folder.Root] });
        host.Content.Prefab("canvas")!.Copy();
        var before = PictureOfLeftHalf(host);
        var name = GameObject.Find("name")!.GetComponent<Text>()!;
        (name.IsBold, name.Content) = (isBold, "\u0378"); // a code that stands for no letter
        Assert.Contains(before, value => value > 100);
        Assert.Equal(before, PictureOfLeftHalf(host));
    }

    [Fact]
    public void A_large_title_has_room_after_an_evening_of_small_letters()
    {
        Assert.Equal(PictureOfTitle(afterPages: 0), PictureOfTitle(afterPages: 100));

        static byte[] PictureOfTitle(int afterPages)
        {
            using var folder = new Content.ContentFolder();
            folder.Add("prefabs/canvas.xml", """<canvas><text name="text" size="1200x700"/></canvas>""");
            using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = 640, Height = 360, ContentRoots = [folder.Root] });
            host.Content.Prefab("canvas")!.Copy();
            var text = GameObject.Find("text")!.GetComponent<Text>()!;
            for (var page = 0; page < afterPages; page++)
            {
                (text.FontSize, text.Content) = (60 + page % 30, string.Concat(Enumerable.Range(0xAC00 + page * 100, 100).Select(letter => (char)letter)));
                host.Frame();
            }
            (text.FontSize, text.Content) = (300, "Frost");
            return PictureOfLeftHalf(host);
        }
    }

    private static byte[] PictureOfLeftHalf(Host host)
    {
        byte[] pixels = [];
        _ = Take();
        host.Frame();
        return pixels;

        async Task Take()
        {
            await Wait.EndOfFrame;
            using var picture = Picture.OfScreen();
            pixels = picture.Part(0, 0, picture.Width / 2, picture.Height);
        }
    }
}
