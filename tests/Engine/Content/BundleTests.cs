/*
 * Follows a bundle from packing to use: the files of a folder are packed, a BundleCache keeps them
 * under a name with a hash or version, and they are opened against the content of a running host.
 * _game is what the host starts with and _served is what arrives later; files found in both differ
 * in strength or width, so a number tells which side answered. Other tests hand over malformed
 * archives, pictures, models and sounds, and expect a refusal or a report.
 */
using System.IO.Compression;
using System.Text;
using Engine.Content;
using Engine.Interface;
using Engine.Platform;

namespace Tests.Content;

/// <summary>Content that arrives packed while the game goes on.</summary>
public sealed class BundleTests : IDisposable
{
    /// <summary>
    /// The width is the only thing that varies, so Size.X identifies the file a sprite came from.
    /// </summary>
    private const string Svg = "<svg xmlns='http://www.w3.org/2000/svg' width='{0}' height='10'><rect width='10' height='10'/></svg>";

    private readonly ContentFolder _game = new ContentFolder().Add("data/bear.xml", "<Bear strength='2'/>").Add("sprites/posters/one.svg", string.Format(Svg, 10));
    private readonly ContentFolder _served = new ContentFolder().Add("data/bear.xml", "<Bear strength='9'/>").Add("data/cub.xml", "<Bear strength='1'/>")
        .Add("sprites/posters/one.svg", string.Format(Svg, 30)).Add("sprites/two.svg", string.Format(Svg, 20)).Add("sounds/hum.xml", "<sound><noise length='1'/></sound>");

    private readonly Host _host;
    private readonly BundleCache _cache = new(null);

    public BundleTests() => _host = TestHost.Start(_game.Root);

    /// <summary>
    /// Worked out from the folder on each read, so anything added to _served must be there before
    /// it is packed, or the hash no longer fits the archive.
    /// </summary>
    private string Hash => BundleFiles.Hash(BundleFiles.In(_served.Root));

    public void Dispose()
    {
        _host.Dispose();
        _cache.Dispose();
        _game.Dispose();
        _served.Dispose();
    }

    [Fact]
    public void A_kept_bundle_hands_out_its_own_things_until_it_is_unloaded()
    {
        // Packed in reverse while Hash takes the files in their usual order: the order inside the
        // archive must not matter.
        File.WriteAllBytes(_cache.FileFor("season"), BundleFiles.Pack(BundleFiles.In(_served.Root).Reverse()));
        _cache.Keep(_cache.FileFor("season"), "season", Hash);
        Assert.True(_cache.Holds("season", Hash));

        var bundle = _cache.Open("season", Hash, _host.Content)!;
        Assert.Equal((30, 20), (bundle.LoadSprite("posters/one")!.Size.X, bundle.LoadSprite("two")!.Size.X));
        Assert.Contains("hum", Encoding.UTF8.GetString(bundle.PackedSounds!));
        // The game's own poster is still 10 wide, though the open bundle has one of 30 under the
        // same key.
        Assert.Equal(10, Sprite.Find("posters/one")!.Size.X);
        bundle.Unload();
        Assert.False(bundle.Contains("two"));

        // One trailing space leaves the XML readable, so only a comparison with the hash can
        // notice it. The failed Open also makes the cache stop claiming the bundle.
        File.AppendAllText(Path.Combine(bundle.Folder, "data/cub.xml"), " ");
        Assert.Null(_cache.Open("season", Hash, _host.Content));
        Assert.False(_cache.Holds("season", Hash));
    }

    [Fact]
    public void Only_the_newest_version_stays_however_the_folder_is_written()
    {
        using var data = new ContentFolder();
        // The doubled slash gives a folder path that is not in its normal form, which must not
        // confuse the cache when it decides what to remove.
        using var cache = new BundleCache(Path.Combine(data.Root + "//", "mine"));
        foreach (var version in (int[])[1, 2])
        {
            File.WriteAllBytes(cache.FileFor("season"), BundleFiles.Pack(BundleFiles.In(_served.Root)));
            cache.KeepVersion(cache.FileFor("season"), "season", version);
        }
        // Here 2 is written as 32 hexadecimal digits, 31 zeros and a 2. Version 2 must survive
        // under that key.
        cache.KeepOnly("season", $"{2:x32}");
        Assert.Null(cache.OpenVersion("season", 1, _host.Content));
        Assert.NotNull(cache.OpenVersion("season", 2, _host.Content));
    }

    /// <summary>
    /// The paths climb out of the folder, start at the root or use a backslash; then come an
    /// unusual file kind and too many entries. The last case has an ordinary path, but its content
    /// doesn't match Hash.
    /// </summary>
    [Theory]
    [InlineData("sprites/../../evil.svg", 0, 1)]
    [InlineData("/evil.svg", 0, 1)]
    [InlineData("sprites\\evil.svg", 0, 1)]
    [InlineData("sprites/link.svg", 0xA1FF, 1)]
    [InlineData("sprites/#.svg", 0, 10_000)]
    [InlineData("sprites/other.svg", 0, 1)]
    public void An_archive_that_is_not_what_it_should_be_leaves_nothing_behind(string path, int kind, int count)
    {
        var file = _cache.FileFor("season");
        // The archive must be closed before Keep reads it, because a zip file gets its directory
        // of entries only on disposal. The kind goes into the upper sixteen bits, where zip tools
        // store the Unix file mode.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create))
            for (var i = 0; i < count; i++)
                archive.CreateEntry(path.Replace("#", i.ToString())).ExternalAttributes = kind << 16;
        Assert.Throws<InvalidDataException>(() => _cache.Keep(file, "season", Hash));
        // The search includes the folder of the archive itself, so a refused archive must be
        // deleted along with whatever was unpacked from it.
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(file)!, "*", SearchOption.AllDirectories));
        Assert.False(_cache.Holds("season", Hash));
    }

    [Fact]
    public void What_is_added_in_mid_game_changes_nothing_that_is_there()
    {
        var bear = _host.Content.Asset<Bear>("bear")!;
        var poster = Sprite.Find("posters/one");
        // Asked before the folder is added, so that a remembered miss would show up below.
        Assert.Null(Sprite.Find("two"));

        // Add ranks the new folder behind what is there, whereas Mount lets its files win. The
        // clash over data/bear.xml is only logged.
        _host.Content.Add(_served.Root);
        Assert.Same(bear, _host.Content.Asset<Bear>("bear"));
        Assert.Same(poster, Sprite.Find("posters/one"));
        Assert.Equal((1, 20), (_host.Content.Asset<Bear>("cub")!.strength, Sprite.Find("two")!.Size.X));
        Assert.Contains(Log.Entries, static entry => entry.Text.Contains("data/bear.xml"));

        _host.Content.Refresh();
        // A refresh reads the files again, and the game's 2 must still beat the added 9. The order
        // is thus a rule and not just an effect of objects already loaded.
        Assert.Equal(2, _host.Content.Asset<Bear>("bear")!.strength);
    }

    [Theory]
    [InlineData("<image href='photo.png'/>")]
    [InlineData("<image href='https://site.invalid/photo.png'/>")]
    [InlineData("<image href='data:image/svg+xml;base64,AAAA'/>")]
    [InlineData("<rect fill='url(other.svg#red)'/>")]
    [InlineData("<style>@import 'other.css';</style>")]
    [InlineData("<g id='a'><use href='#a'/></g>")]
    public void A_picture_shows_only_what_its_own_file_holds(string line)
    {
        _game.Add("sprites/spy.svg", $"<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'>\n{line}\n</svg>");
        Assert.Contains(ContentCheck.Run([_game.Root]), static fault => (fault.File, fault.Line) == ("sprites/spy.svg", 2));
    }

    [Fact]
    public void Groups_without_end_are_a_fault_and_no_crash()
    {
        // Builds 20,000 open and close tags. Unlimited recursion over them could overflow the
        // stack, which .NET can't catch and which would end the whole test run.
        static string Nested(string group) => string.Concat(Enumerable.Repeat($"<{group}>", 20_000)) + string.Concat(Enumerable.Repeat($"</{group}>", 20_000));
        _game.Add("sprites/deep.svg", $"<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'>{Nested("g")}</svg>").Add("models/deep.xml", $"<model>{Nested("group")}</model>");
        Assert.Equal(2, ContentCheck.Run([_game.Root]).Count(static fault => fault.Text.Contains("nested too deeply")));

        _served.Add("sounds/deep.xml", $"<sound>{Nested("sound")}</sound>");
        File.WriteAllBytes(_cache.FileFor("season"), BundleFiles.Pack(BundleFiles.In(_served.Root)));
        _cache.Keep(_cache.FileFor("season"), "season", Hash);
        // The deep sound alone has 300,000 characters, so a length from 1 to 1000 shows that it
        // was left out while the short hum remained.
        Assert.InRange(_cache.Open("season", Hash, _host.Content)!.PackedSounds!.Length, 1, 1000);
        Assert.Contains(Log.Entries, static entry => entry.Text.Contains("nested too deeply"));
    }

    public sealed class Bear : DataAsset
    {
        public int strength;
    }
}
