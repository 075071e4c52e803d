using System.Runtime.CompilerServices;
using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;
using Tests.Navigation;

namespace Tests.Rendering;

public sealed class ModelTests : IDisposable
{
    private const string Palette = """<palette><colour name="rust" value="#A6522E"/></palette>""";

    private readonly ContentFolder _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("""<box colour="rust"/>""", null)]
    [InlineData("""<box colour="rosy"/>""", "'rosy'")]
    [InlineData("""<box/>""", "needs a colour")]
    [InlineData("""<box colour="rust" size="1 -1 1"/>""", "size above 0")]
    [InlineData("""<box colour="rust" sides="4"/>""", "no attribute 'sides'")]
    [InlineData("""<cone colour="rust"/>""", "no solid <cone>")]
    [InlineData("""<rod colour="rust" to="0 0 0"/>""", "needs a length")]
    [InlineData("""<bent colour="rust" path="0 0 0, 0 1 0, 1 1 0" sizes="0.2 0.2, 0.1 0.1"/>""", null)]
    [InlineData("""<bent colour="rust" path="0 0 0, 0 0 0"/>""", "needs a path")]
    [InlineData("""<turned colour="rust" outline="1 0"/>""", "needs an outline")]
    [InlineData("""<wall colour="rust" to="4 0" height="3"><gap from="1" to="5"/></wall>""", "can't have this gap")]
    [InlineData("""<wall colour="rust" facing="velvet"/>""", "no facing 'velvet'")]
    [InlineData("""<joint name="a"><joint name="a"/></joint>""", "two objects named 'a'")]
    [InlineData("""<group at="1 0 0"><part name="a" mirrored="true"/></group>""", "can't be mirrored")]
    [InlineData("""<variants columns="2"><colour name="skin" values="rust rust rust"/></variants>""", "3 values for 2 variants")]
    [InlineData("""<box colour="rust" material="glass"/>""", "no material 'glass'")]
    [InlineData("""<rod colour="rust" to="0 1000000000 0"/>""", "farther than")]
    [InlineData("""<group repeat="1000"><box colour="rust" repeat="1000"/></group>""", "more than 20000 pieces")]
    public void Faults_are_reported_with_their_line(string line, string? expected)
    {
        _content.Add("data/palette.xml", Palette).Add("models/thing.xml", $"<model>\n{line}\n</model>");
        var faults = ContentCheck.Run([_content.Root]);
        if (expected is null)
        {
            Assert.Empty(faults);
            return;
        }
        Assert.Contains(faults, fault => fault.Line == 2 && fault.ToString().Contains(expected));
    }

    [Fact]
    public void A_figure_is_one_renderer_whose_mirrored_joints_are_objects_of_their_own()
    {
        _content.Add("data/palette.xml", Palette).Add("models/figure.xml", """
            <model>
              <joint name="spine" at="0 1 0" body="3" bend="30 15">
                <joint name="arm.r" at="0.3 0.4 0" turn="0 20 10" mirrored="true">
                  <rod to="0 -0.3 0" size="0.1" colour="rust"/>
                  <point name="hand.r" at="0.1 -0.3 0.05"/>
                </joint>
                <part name="shield" at="0 0 0.3"><box colour="rust"/></part>
              </joint>
            </model>
            """).Add("prefabs/figure.xml", """<use model="figure"/>""");
        using var host = TestHost.Start(_content.Root);

        var figure = host.Content.Prefab("figure")!.Copy(new Vector3(5, 0, 0), Quaternion.Identity);
        var (right, left) = (figure.Transform.FindBelow("hand.r")!, figure.Transform.FindBelow("hand.l")!);
        Assert.Equal(right.Position.X - 5, 5 - left.Position.X, 5);
        Assert.Equal(right.Position.Z, left.Position.Z, 5);

        var renderer = figure.GetComponent<FigureRenderer>()!;
        Assert.Equal(["figure", "spine", "arm.r", "arm.l"], renderer.Joints.Select(joint => joint.Name));
        Assert.Same(figure.Transform.FindBelow("arm.l"), renderer.Joints[3]);
        Assert.NotNull(figure.Transform.FindBelow("shield")!.GetComponent<ModelRenderer>());
        Assert.Null(figure.Transform.FindBelow("arm.r")!.GetComponent<Renderer>());
    }

    [Fact]
    public void All_faces_look_outwards_and_follow_their_joint()
    {
        _content.Add("data/palette.xml", Palette).Add("data/materials/pane.xml", """<material shader="fade" _Fade="0.4"/>""")
            .Add("models/figure.xml", """<model><joint name="arm" at="2 0 0"><box at="0 3 0" colour="rust"/><box at="0 6 0" colour="rust" material="pane"/></joint></model>""")
            .Add("prefabs/figure.xml", """<use model="figure"/>""");
        using var host = TestHost.Start(_content.Root);
        var figure = host.Content.Prefab("figure")!.Copy(new Vector3(5, 0, 0), Quaternion.Identity);
        figure.Transform.FindBelow("arm")!.LocalRotation = Turn.About(Vector3.UnitX, 90);
        var faces = new List<Face>();
        figure.GetComponent<FigureRenderer>()!.GetFaces(faces);
        Assert.Equal((12, 12), (faces.Count(static face => face.IsClear), faces.Count(static face => !face.IsClear)));
        Assert.All(faces, static face => Assert.Equal(0.5f, Vector3.Dot(face.A - new Vector3(7, 0, face.IsClear ? 6 : 3), face.Normal), 3));
    }

    [Theory]
    [InlineData("""<group at="5 0 2" turn="0 90 0"><box at="1 0 0" mirrored="true" colour="rust"/></group>""", "<5, 0, 1> <5, 0, 3>")]
    [InlineData("""<group at="5 0 2"><group at="1 0 0" mirrored="true"><box colour="rust"/></group></group>""", "<6, 0, 2> <4, 0, 2>")]
    [InlineData("""<group at="5 0 2" mirrored="true"><box at="1 0 0" colour="rust"/></group>""", "<6, 0, 2> <-6, 0, 2>")]
    public void A_mirror_image_stands_beyond_the_middle_of_its_group(string line, string expected)
    {
        _content.Add("data/palette.xml", Palette).Add("models/rails.xml", $"<model>{line}</model>").Add("prefabs/rails.xml", """<use model="rails"/>""");
        using var host = TestHost.Start(_content.Root);
        var solids = host.Content.Prefab("rails")!.GetComponent<ModelRenderer>()!.Mesh!.Solids;
        Assert.Equal(expected, string.Join(' ', solids.Select(static solid => solid.Bounds.Center.ToString("0"))));
    }

    [Fact]
    public void What_covers_a_wall_is_seen_and_stops_nobody()
    {
        _content.Add("data/palette.xml", Palette);
        foreach (var (name, facing) in new[] { ("bare", ""), ("covered", "facing=\"panels\"") })
            _content.Add($"models/{name}.xml", $"""<model><wall to="6 0" colour="rust" {facing}><gap from="2" to="3.2" top="2.2"/></wall></model>""").Add($"prefabs/{name}.xml", $"""<use model="{name}"/>""");
        using var host = TestHost.Start(_content.Root);
        var (bare, covered) = (MeshOf("bare"), MeshOf("covered"));
        Assert.Equal(bare.Solids.Count, covered.Solids.Count);
        Assert.True(covered.TriangleCount > 2 * bare.TriangleCount);
        Assert.Equal((0.3f, 0.39f), (bare.Bounds.Size.Z, MathF.Round(covered.Bounds.Size.Z, 3)));

        Mesh MeshOf(string name) => host.Content.Prefab(name)!.GetComponent<ModelRenderer>()!.Mesh!;
    }

    /// <summary>Light is reckoned at corners, and a gable has none in its middle.</summary>
    [Fact]
    public void The_front_of_a_plate_is_cut_where_a_piece_is_named()
    {
        _content.Add("data/palette.xml", Palette);
        foreach (var (name, piece) in new[] { ("whole", ""), ("cut", "piece=\"2\"") })
            _content.Add($"models/{name}.xml", $"""<model><plate outline="-9 0, 9 0, 9 4, 0 8, -9 4" thick="0.4" colour="rust" {piece}/></model>""").Add($"prefabs/{name}.xml", $"""<use model="{name}"/>""");
        using var host = TestHost.Start(_content.Root);
        int Triangles(string name) => host.Content.Prefab(name)!.GetComponent<ModelRenderer>()!.Mesh!.TriangleCount;
        Assert.InRange(Triangles("cut") - Triangles("whole"), 108, 540); // front and back have 108 m² each, and a triangle 0.4 to 2
    }

    [Fact]
    public void What_only_one_look_has_comes_and_goes_with_its_material()
    {
        _content.Add("data/palette.xml", Palette).Add("models/gun.xml", """
            <model>
              <variants columns="3"><colour name="coat" values="rust rust rust"/></variants>
              <box colour="coat"/>
              <group form="2"><box at="0 2 0" colour="coat"/></group>
            </model>
            """).Add("prefabs/plain.xml", """<use model="gun"/>""").Add("prefabs/spiked.xml", """<use model="gun" look="1"/>""").Add("prefabs/late.xml", """<use model="gun" look="2"/>""");
        using var host = TestHost.Start(_content.Root);
        ModelRenderer Gun(string name) => host.Content.Prefab(name)!.Copy().GetComponent<ModelRenderer>()!;
        var (plain, spiked, late) = (Gun("plain"), Gun("spiked"), Gun("late"));
        Assert.Equal((1, 2, 1), (plain.Mesh!.Solids.Count, spiked.Mesh!.Solids.Count, late.Mesh!.Solids.Count));

        (plain.SharedMaterial, spiked.SharedMaterial) = (spiked.SharedMaterial, plain.SharedMaterial);
        Assert.Equal((2.5f, 0.5f), (plain.LocalBounds.Max.Y, spiked.LocalBounds.Max.Y));
    }

    /// <summary>Whoever plays through all places would else hold them all in the end.</summary>
    [Fact]
    public void What_only_one_scene_shows_goes_after_it()
    {
        const string Box = """<model><box colour="rust"/></model>""";
        _content.Add("data/palette.xml", Palette).Add("models/house.xml", Box).Add("models/barrel.xml", Box).Add("prefabs/barrel.xml", """<use model="barrel"/>""")
            .Add("scenes/Yard.xml", """<scene><use model="house"/><use prefab="barrel"/></scene>""");
        using var host = TestHost.Start(_content.Root);
        var (house, barrel) = VisitYard(host);
        GC.Collect();
        Assert.Equal((false, true), (house.IsAlive, barrel.IsAlive));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (WeakReference House, WeakReference Barrel) VisitYard(Host host)
    {
        WeakReference MeshOf(string name) => new(host.Scenes.FindObject(name)!.GetComponent<ModelRenderer>()!.Mesh);
        var load = host.Scenes.LoadAdditive("Yard");
        host.Run(0.1f);
        var meshes = (MeshOf("house"), MeshOf("barrel"));
        host.Scenes.Unload(load.Scene!);
        host.Run(0.1f);
        return meshes;
    }
}
