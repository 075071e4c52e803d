/*
 * Checks how a ContentStore finds, links, shares and overlays assets, using real XML files. A test
 * first writes its files to a ContentFolder and then reads Store, which starts a headless Host
 * over that folder. Element names pick one of the small classes at the end, attributes and child
 * elements fill its fields, and OnLoaded then works on the result. Comparisons by reference prove
 * that one file yields one object.
 */
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Content;

public sealed class AssetTests : IDisposable
{
    private readonly ContentFolder _content = new();
    private Host? _host;

    /// <summary>
    /// The first read creates the host, and later reads reuse it. The creation is not locked, so
    /// threads must share a store that was fetched beforehand.
    /// </summary>
    private ContentStore Store => (_host ??= new Host(new HostOptions { IsHeadless = true, ContentRoots = [_content.Root] })).Content;

    public void Dispose()
    {
        // The host goes before the folder it reads from. It is null if a test never touched Store.
        _host?.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void Assets_and_prefabs_may_refer_to_each_other_in_circles()
    {
        // Only the last extension is cut off, so WALKER.config.xml is asked for as
        // "WALKER.config".
        _content.Add("data/monsters/WALKER.config.xml", """<Monster enemy="bear" body="walker"/>""")
            .Add("data/monsters/bear.xml", """<Monster enemy="WALKER.config" body="walker"><names>Old Tom</names><names>Al</names></Monster>""")
            .Add("prefabs/walker.xml", """<object name="walker"><Body of="WALKER.config" spare="walker"/><object name="hand"/></object>""");

        var walker = Store.Asset<Monster>("WALKER.config")!;
        Assert.Equal("WALKER.config", walker.name);
        Assert.Same(walker, walker.enemy!.enemy);
        Assert.Same(walker, walker.body!.of);
        Assert.Same(walker.body, walker.enemy.body);
        Assert.Same(walker.body, walker.body!.spare);
        Assert.Same(Store.Prefab("walker"), walker.body.GameObject);
        Assert.Equal(["Old Tom", "Al"], walker.enemy.names);
        // True only if the walker's own enemy was already linked when the bear's OnLoaded ran.
        Assert.True(walker.enemy.wasComplete);
    }

    [Fact]
    public void Assets_are_found_by_path_name_and_class()
    {
        _content.Add("data/a/first.xml", "<Monster/>").Add("data/b/first.xml", "<Trader/>").Add("data/b/second.xml", "<Trader/>");
        Assert.Equal("first", Store.Asset<Trader>("first")!.name);
        Assert.Same(Store.Asset<Trader>("first"), Store.Asset<Trader>("Data/b/first"));
        // data/a/first.xml exists but holds a Monster, so asking for a Trader gives null, and no
        // error is logged.
        Assert.Null(Store.Asset<Trader>("a/first"));
        Assert.Null(Store.Asset<Trader>("third"));
        Assert.Equal(["first", "first", "second"], Store.AllAssets<Creature>().Select(asset => asset.name));
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void An_asset_may_read_others_once_it_is_loaded()
    {
        _content.Add("data/guild.xml", "<Guild/>").Add("data/bear.xml", """<Monster strength="9"/>""");
        Assert.Equal(9, Store.Asset<Guild>("guild")!.strength);
    }

    [Fact]
    public void Files_of_a_mounted_folder_win_until_it_goes()
    {
        using var download = new ContentFolder().Add("data/bear.xml", """<Monster strength="9"/>""");
        _content.Add("data/bear.xml", """<Monster strength="2"/>""");
        // Asks the store anew each time, since an asset held from before would hide the change
        // from 2 to 9 and back.
        int Strength() => Store.Asset<Monster>("bear")!.strength;
        Assert.Equal(2, Strength());
        Store.Mount(download.Root);
        Assert.Equal(9, Strength());
        Store.Unmount(download.Root);
        Assert.Equal(2, Strength());
    }

    [Fact]
    public void Files_asked_for_by_many_threads_stay_one()
    {
        // The enemies form a ring, m29 pointing to m0, so threads starting anywhere need each
        // other's files. Sixty requests for thirty names must end in thirty objects.
        for (var i = 0; i < 30; i++)
            _content.Add($"data/m{i}.xml", $"""<Monster enemy="m{(i + 1) % 30}" body="walker"/>""");
        _content.Add("prefabs/walker.xml", """<object name="walker"><Body of="m7"/></object>""");
        var store = Store;
        var found = new Monster[60];
        Parallel.For(0, found.Length, i =>
        {
            found[i] = store.Asset<Monster>($"m{i % 30}")!;
            Assert.NotNull(found[i].enemy!.enemy!.body!.of);
        });
        Assert.Equal(30, found.Distinct().Count());
    }

    private abstract class Creature : DataAsset;

    private sealed class Trader : Creature;

    private sealed class Guild : DataAsset
    {
        [RunTime] public int strength;

        /// <summary>
        /// Fills strength from another asset, so the bear must be obtainable while the guild's
        /// OnLoaded runs.
        /// </summary>
        public override void OnLoaded() => strength = Resources.Asset<Monster>("bear")!.strength;
    }

    private sealed class Monster : Creature
    {
        public Monster? enemy;
        public Body? body;
        public List<string> names = [];
        public int strength;
        [RunTime] public bool wasComplete;

        public override void OnLoaded() => wasComplete = enemy?.enemy is not null;
    }

    private sealed class Body : Component
    {
        public Monster? of;
        [Optional] public Body? spare;
    }
}
