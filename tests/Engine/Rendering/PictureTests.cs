using System.Runtime.CompilerServices;
using Engine.Interface;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Rendering;

/// <summary>What really arrives in the picture.</summary>
public sealed class PictureTests : IDisposable
{
    private const int Width = 640, Height = 360;

    private readonly ContentFolder _content = new();

    public void Dispose() => _content.Dispose();

    /// <summary>Each solid hides a green core; turned inside out, it would show it.</summary>
    [Theory]
    [InlineData("""<box {0}/>""")]
    [InlineData("""<box {0} taper="0.8" turn="20 40 0" mirrored="true"/>""")]
    [InlineData("""<ball {0} sides="7"/>""")]
    [InlineData("""<rod {0} size="0.6" at="0 -0.5 0" to="0 1 0.1"/>""")]
    [InlineData("""<bent {0} path="-0.3 -0.8 0, 0 -0.1 0.2, 0 0.2 -0.1, 0.4 0.8 0" sizes="0.8 0.7, 0.7 0.7, 0.6 0.6, 0.5 0.5" sides="5"/>""")]
    [InlineData("""<turned {0} outline="0 -0.5, 0.5 -0.5, 0.4 0.5, 0 0.5"/>""")]
    [InlineData("""<plate {0} outline="-0.5 -0.5, 0.5 -0.5, 0.5 0.5, -0.5 0.5" thick="0.6"/>""")]
    [InlineData("""<wall {0} from="-2 0" to="2 0" height="1" thick="0.6" at="0 -0.5 0"><gap from="2.5" to="3"/></wall>""")]
    public void Solids_are_seen_from_outside(string solid)
    {
        using var host = Start("""<box size="0.2" colour="#00FF00" glow="1"/>""" + string.Format(solid, """colour="#FF0000" glow="1" """));
        foreach (var from in (ReadOnlySpan<Vector3>)[new(0, 0.3f, -3), new(0.2f, 0.2f, 3), new(0.1f, 3, -0.5f), new(0.1f, -3, 0.5f)])
        {
            Camera.Main!.Transform.Place(from, Turn.Towards(-from));
            var pixel = Middle(host);
            Assert.True(pixel[0] > 150 && pixel[1] < 100, $"from {from} it is {string.Join(' ', pixel)}");
        }
    }

    /// <summary>Faces within another solid are left out; what lies within a ring or a bowl is not.</summary>
    [Theory]
    [InlineData("""<turned {0} outline="0.4 -0.2, 0.6 -0.2, 0.6 0.3, 0.4 0.3, 0.4 -0.2"/>""")]
    [InlineData("""<turned {0} outline="0 -0.2, 0.6 -0.2, 0.6 0.3, 0.5 0.3, 0.5 -0.1, 0 -0.1"/>""")]
    public void One_looks_into_rings_and_bowls(string around)
    {
        using var host = Start("""<turned outline="0 -0.1, 0.5 -0.1, 0.5 0.1, 0 0.1" colour="#00FF00" glow="1"/>""" + string.Format(around, """colour="#FF0000" glow="1" """));
        Camera.Main!.Transform.Place(new Vector3(0.05f, 3, 0), Turn.Towards(-Vector3.UnitY));
        Assert.InRange(Middle(host)[1], 150, 255);
    }

    /// <summary>What stands still darkens floor and walls around its foot, as long as it stands there.</summary>
    [Theory]
    [InlineData("crate", "at='0 -0.5 0'", "size='1'")]
    [InlineData("barrel", "at='0 -0.5 0'", "size='1 1 1' turn='0 30 0' taper='0.9'")]
    [InlineData("wall", "at='0 0.5 0'", "size='1 3 4'")]
    public void Things_stand_on_the_floor(string name, string place, string form)
    {
        using var host = Start($"<box size='8 0.2 8' at='0 -1.1 0' colour='#FFFFFF' glow='1'/><part name='{name}' {place}><box {form} colour='#FFFFFF' glow='1'/></part>");
        var thing = host.Scenes.FindObject(name)!.Transform;
        var (beside, apart) = (FloorAt(0.6f), FloorAt(2.5f));
        thing.Position += Vector3.UnitX * -2;
        Assert.InRange(beside, FloorAt(0.6f) * 0.5f, FloorAt(0.6f) * 0.9f);
        Assert.Equal(FloorAt(2.5f), apart);

        int FloorAt(float x)
        {
            Camera.Main!.Transform.Place(new Vector3(x, 4, 0), Turn.Towards(-Vector3.UnitY));
            return Middle(host)[0];
        }
    }

    /// <summary>Whoever plays through all places would else hold them all in the end.</summary>
    [Fact]
    public void A_scene_that_was_left_is_gone_at_every_quality()
    {
        using var host = Start("<box size='0.2' colour='#FFFFFF'/>");
        _content.Add("models/yard.xml", "<model><box size='8 0.2 8' at='0 -1.1 0' colour='#FFFFFF'/><part name='crate' at='0 -0.5 0'><box colour='#FFFFFF'/></part></model>").Add("scenes/Yard.xml", "<scene><use model='yard'/></scene>");
        host.Content.Refresh();
        var usual = Quality.Level;
        List<bool> areHeld = [];
        for (Quality.Level = 0; areHeld.Count < Quality.Levels.Count; Quality.Level++)
        {
            var yard = VisitYard(host);
            GC.Collect();
            areHeld.Add(yard.IsAlive);
        }
        Quality.Level = usual;
        Assert.DoesNotContain(true, areHeld);
    }

    /// <summary>Of large things the faces that look away are left out beforehand: never one too many. Nobody stands below them.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(35, 1)]
    [InlineData(-120, 0.5f)]
    public void A_large_thing_has_no_hole_from_any_side(float turn, float scale)
    {
        using var host = Start("<box size='9 5 9' colour='#00FF00' glow='1'/><box size='16 9 12' colour='#FF0000' glow='1'/>");
        var thing = GameObject.FindFirst<ModelRenderer>()!.Transform;
        thing.LocalAngles = new Vector3(0, turn, 0);
        thing.LocalScale = new Vector3(scale);
        for (var step = 0; step < 24; step++)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / 8);
            var from = new Vector3(sin * 14, step / 8 * 7, cos * 14);
            Camera.Main!.Transform.Place(from, Turn.Towards(-from));
            var pixel = Middle(host);
            Assert.True(pixel[0] > 150 && pixel[1] < 100, $"from {from} it is {string.Join(' ', pixel)}");
        }
    }

    /// <summary>How much of each column an almost level edge covers grows evenly; a staircase is half a pixel off at each step.</summary>
    [Fact]
    public void Edges_are_no_staircases()
    {
        const int First = 270, Columns = 100, Top = 80;
        using var host = Start("""<box size="1" turn="0 0 6" colour="#FFFFFF" glow="1"/>""");
        var covered = Pixels(host, [.. Enumerable.Range(0, Columns * 100).Select(static i => (First + i / 100, Top + i % 100))])
            .Chunk(100).Select(static column => column.Sum(static pixel => pixel[0] / 255f)).ToArray();
        var growth = (covered[^1] - covered[0]) / (Columns - 1);
        Assert.InRange(Math.Abs(growth), 0.08f, 0.13f);
        Assert.InRange(covered.Select((height, i) => Math.Abs(height - covered[0] - growth * i)).Max(), 0, 0.35f);
    }

    /// <summary>It stands half in the floor. A card must copy depths before it reads them; blood and other small things end as before.</summary>
    [Theory]
    [InlineData(2, false, true)]
    [InlineData(2, true, true)]
    [InlineData(0.7f, false, false)]
    public void A_cloud_does_not_end_in_a_line_where_it_meets_the_floor(float size, bool hasCard, bool fades)
    {
        using var host = Start("""<box size="8 1 20" at="0 -1 6" colour="#000000"/>""");
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/smoke.xml", $"""<particles burst="1" life="9" speed="0" angle="0" size="{size}" sprite="square" blend="glow"/>""");
        host.Content.Refresh();
        Device.HasGraphicsCard = hasCard;
        host.Content.Prefab("smoke")!.Copy(new Vector3(0, -0.5f, 3), Quaternion.Identity);
        for (var frame = 0; frame < 3; frame++)
            host.Frame();
        var column = Pixels(host, [.. Enumerable.Range(0, Height).Select(static y => (Width / 2, y))]).Select(static pixel => (int)pixel[0]).ToArray();
        Device.HasGraphicsCard = false;
        Assert.InRange(column.Max(), 220, 255);
        Assert.InRange(column.Zip(column[1..]).Max(static pair => pair.First - pair.Second), fades ? 1 : 200, fades ? 60 : 255);
    }

    /// <summary>The light over a weapon on the floor lay across it, towards who looked down, and before the whole view of who stood on it.</summary>
    [Theory]
    [InlineData(1.5f, 0.4f, 0, true)]
    [InlineData(1.5f, 0, -0.4f, false)]
    [InlineData(0.1f, 1, 1, false)]
    public void Who_looks_down_sees_a_pillar_of_light_only_where_it_stands(float distance, float height, float further, bool isBright)
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/pillar.xml", """<particles burst="1" life="9" speed="0" angle="0" size="1" stretch="0.4 3 1" upright="true" sprite="square" blend="glow"/>""");
        host.Content.Refresh();
        host.Content.Prefab("pillar")!.Copy(new Vector3(0, 1.5f, 0), Quaternion.Identity);
        var eye = new Vector3(0, 1.7f, -distance);
        Camera.Main!.Transform.Place(eye, Turn.Towards(new Vector3(0, height, further) - eye));
        host.Run(0.1f);
        Assert.Equal(isBright, Middle(host)[0] > 150);
    }

    /// <summary>A wall under a lamp is bright in the darkest cellar, and so is what a cut makes of its plaster.</summary>
    [Fact]
    public void Dust_is_as_bright_as_the_lamps_around_it()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/dust.xml", """<particles burst="1" life="9" speed="0" angle="0" size="0.5" sprite="square"/>""");
        host.Content.Refresh();
        (Look.Current.Ambient, Look.Current.AmbientSky) = (AmbientSource.Colour, new Vector4(0.1f, 0.1f, 0.1f, 1));
        host.Content.Prefab("dust")!.Copy(Vector3.Zero, Quaternion.Identity);
        for (var frame = 0; frame < 3; frame++)
            host.Frame();
        Assert.InRange(Middle(host)[0], 1, 100);
        Camera.Main!.GameObject.AddComponent<Light>();
        Assert.InRange(Middle(host)[0], 120, 255);
    }

    /// <summary>Enemies that fade out walked on as cut-outs before shades and smoke. In a flooded place nobody saw where a shell would fall.</summary>
    [Fact]
    public void What_has_faded_out_hides_no_smoke_and_water_hides_no_mark()
    {
        using var host = Start("""<box size="1" at="0 0 0" colour="#000000"/>""");
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/smoke.xml", """<particles burst="1" life="9" speed="0" angle="0" size="0.5" sprite="square" blend="glow"/>""");
        host.Content.Refresh();
        var material = GameObject.FindFirst<ModelRenderer>()!.Material!;
        material.Shader = Shader.Find("fade")!;
        host.Content.Prefab("smoke")!.Copy(new Vector3(0, 0, 3), Quaternion.Identity);
        host.Run(0.1f);
        Assert.InRange(Middle(host)[0], 0, 20);
        material.SetNumber("_Fade", 0);
        Assert.InRange(Middle(host)[0], 220, 255);
        material.Shader = Shader.Find("water")!;
        material.SetNumber("_Fade", 0.8f);
        Assert.InRange(Middle(host)[0], 220, 255);
    }

    /// <summary>Whoever stood below a roof or a platform saw through it where a shell would fall. From hardly above, and where it hangs over an edge, it covered what stood before it.</summary>
    [Theory]
    [InlineData(2, -1.5f, 0, true)]
    [InlineData(-2, -1.5f, 0, false)]
    [InlineData(0.2f, -2.5f, 0, false)]
    [InlineData(2, -1.5f, 0.5f, false)]
    public void A_mark_is_seen_over_snow_but_through_nothing_else(float eye, float away, float slope, bool isSeen)
    {
        using var host = Start("""<box size="6 0.1 6" colour="#000000"/>""");
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/mark.xml", """<object turn="90 0 0"><SpriteRenderer sprite="square" size="2 2"/></object>""");
        host.Content.Refresh();
        var mark = host.Content.Prefab("mark")!.Copy(Vector3.Zero, Turn.About(Vector3.UnitX, 90)).GetComponentBelow<SpriteRenderer>()!;
        (mark.Relief, mark.Lift) = ([slope, -slope, slope, -slope], 0.11f);
        Camera.Main!.Transform.Place(new Vector3(0, eye, away), Turn.Towards(new Vector3(0, -eye, -away)));
        Assert.Equal(isSeen, Middle(host)[0] > 200);
    }

    /// <summary>His legs were as bright as if he stood before it.</summary>
    [Fact]
    public void Water_covers_the_legs_of_who_fades_in_it()
    {
        using var host = Start("""<part name="water"><box size="8 0.001 8" colour="#000000"/></part><part name="figure"><box size="0.4 0.4 0.4" at="0 -0.4 0" colour="#FFFFFF" glow="1"/></part>""");
        foreach (var (name, shader, fade) in new[] { ("water", "water", 0.8f), ("figure", "fade", 1) })
        {
            var material = new Material(Shader.Find(shader)!);
            material.SetNumber("_Fade", fade);
            host.Scenes.FindObject(name)!.GetComponentBelow<ModelRenderer>()!.Material = material;
        }
        Camera.Main!.Transform.Place(new Vector3(0, 2, 0), Turn.Towards(-Vector3.UnitY));
        Assert.InRange(Middle(host)[0], 40, 180);
    }

    /// <summary>What counts is its size in the picture: through a scope one sees it from afar.</summary>
    [Theory]
    [InlineData(60, false)]
    [InlineData(4, true)]
    public void A_splinter_is_drawn_where_it_fills_a_pixel(float fieldOfView, bool isDrawn)
    {
        using var host = Start("""<box size="0.1" at="0 0 -50" colour="#FFFFFF"/>""");
        _content.Add("prefabs/splinter.xml", """<particles burst="1" life="9" speed="0" angle="0" size="0.02" solid="cube"/>""");
        host.Content.Refresh();
        Camera.Main!.FieldOfView = fieldOfView;
        host.Content.Prefab("splinter")!.Copy(new Vector3(0, 0, 20), Quaternion.Identity);
        for (var frame = 0; frame < 5; frame++)
            host.Frame();
        Assert.Equal(isDrawn ? 12 : 0, host.System<PictureSystem>().Triangles);
    }

    [Fact]
    public void A_white_thing_keeps_its_shape_in_the_strongest_light()
    {
        using var host = Start("""<box size="1.5" turn="0 35 0" colour="#FFFFFF"/>""");
        var lamp = Camera.Main!.GameObject.AddComponent<Light>();
        (lamp.Range, lamp.Strength) = (20, 2.8f);
        var faces = Pixels(host, [(Width / 2 - 90, Height / 2), (Width / 2 + 90, Height / 2)]);
        Assert.All(faces, static face => Assert.InRange(face[0], 220, 254));
        Assert.InRange(Difference(faces[0], faces[1]), 6, 40);
    }

    /// <summary>Places lie a kilometre from the middle of the world: rounding must not tear a wall's thin stones from it.</summary>
    [Fact]
    public void What_lies_flat_on_a_wall_is_whole_from_afar()
    {
        using var host = Start("""<box size="1 60 90" colour="#FF0000" glow="1"/><box size="1.012 58 8" at="0 0 -40" colour="#00FF00" glow="1" repeat="11" step="0 0 8"/>""");
        host.Scenes.FindObject("thing")!.Transform.Place(new Vector3(1013, 0, 0), Quaternion.Identity);
        Camera.Main!.Near = 0.1f;
        for (var x = 985f; x < 993; x++)
        {
            var from = new Vector3(x, 1.7f, 0.4f);
            Camera.Main.Transform.Place(from, Turn.Towards(new Vector3(1013, 5, -1) - from));
            Assert.All(Grid(host), static pixel => Assert.InRange(pixel[1], 150, 255));
        }
    }

    /// <summary>The card takes 63 lamps. A hall has 42, and each shot and blast brings one. It took 31, and the hall's far corners went dark or bright at one step.</summary>
    [Theory]
    [InlineData("elsewhere", 80, 100)]
    [InlineData("nearer to him, in the same hall", 45, 0)]
    public void A_lamp_before_ones_eyes_shines_however_many_burn(string where, int others, float x)
    {
        using var host = Start("""<box size="1" colour="#FFFFFF"/>""");
        var lamp = new GameObject("lamp");
        lamp.AddComponent<Light>();
        for (var i = 0; i < others; i++)
            lamp.Copy(new Vector3(x, 0, -20), Quaternion.Identity);
        Camera.Main!.Transform.Position = new Vector3(0, 0, -15);
        Camera.Main.FieldOfView = 10;
        var without = Middle(host)[0];
        lamp.Copy(new Vector3(0, 0, -2), Quaternion.Identity);
        Assert.True(Middle(host)[0] > without + 50, where);
    }

    /// <summary>A halo always faces the eye. Who walked past a low lamp went through it, and the whole picture grew darker at one step.</summary>
    [Fact]
    public void Who_walks_through_a_halo_sees_it_thin_out()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        AddHalo(host, new Vector3(0.5f, 0, 0));
        var seen = new List<byte>();
        for (var z = -1f; z < 0.2f; z += 0.05f)
        {
            Camera.Main!.Transform.Position = new Vector3(0, 0, z);
            seen.Add(Middle(host)[0]);
        }
        Assert.True(seen[0] > seen[^1] + 100);
        Assert.All(seen.Zip(seen.Skip(1)), static step => Assert.InRange(step.First - step.Second, -40, 40));
    }

    /// <summary>So films end at the gate.</summary>
    [Fact]
    public void A_wide_light_a_metre_away_fills_the_picture()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        AddHalo(host, Vector3.Zero).Transform.LocalScale = new Vector3(10);
        Camera.Main!.Transform.Position = new Vector3(0, 0, -1);
        Assert.True(Middle(host)[0] > 250);
    }

    /// <summary>Its own box lies flat above the picture; it was left out as soon as its middle was.</summary>
    [Fact]
    public void Half_a_halo_is_seen_at_the_rim()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        Camera.Main!.FieldOfView = 60;
        var without = Pixels(host, [(Width / 2, 8)])[0][0];
        AddHalo(host, new Vector3(0, 2.43f, 0));
        Assert.True(Pixels(host, [(Width / 2, 8)])[0][0] > without + 100);
    }

    /// <summary>Its light comes towards the eye, through a thin wall as well: whoever stood in the next room saw it on his own.</summary>
    [Fact]
    public void A_lamp_on_the_other_side_of_a_wall_lights_nothing_up_on_this_one()
    {
        using var host = Start("""<box size="6 6 0.3" colour="#404040"/>""");
        var without = Middle(host)[0];
        AddHalo(host, new Vector3(0, 0, 0.25f)).Transform.Rotation = Quaternion.Identity;
        Assert.Equal(without, Middle(host)[0]);
    }

    /// <summary>The box around its joints ended above the wing: the phoenix went out with half a wing in the picture.</summary>
    [Fact]
    public void A_wing_is_seen_while_the_bird_is_out_of_sight()
    {
        using var host = Start("""<joint name="bird" at="0 9 0"><joint name="wing" at="0 -1 0"><box size="1 12 1" at="0 -6 0" colour="#FFFFFF" glow="1"/></joint></joint>""");
        Assert.True(Middle(host)[0] > 200);
    }

    /// <summary>At rest it lies along the neck, and its reach was measured there: the scrapper's long arm went out at the picture's edge.</summary>
    [Fact]
    public void A_folded_wing_is_seen_once_it_spreads()
    {
        using var host = Start("""
            <joint name="bird" at="0 9 0"><joint name="head" at="0 12 0"/>
              <joint name="wing" at="0 -1 0"><box size="1 12 1" at="0 6 0" colour="#FFFFFF" glow="1"/></joint></joint>
            """);
        GameObject.Find("wing")!.Transform.LocalRotation = Turn.About(Vector3.UnitX, 180);
        host.Frame();
        Assert.True(Middle(host)[0] > 200);
    }

    /// <summary>Some levels of the day make heads twice as large.</summary>
    [Fact]
    public void A_head_that_has_grown_is_seen_while_its_body_is_out_of_sight()
    {
        using var host = Start("""<joint name="body" at="0 9 0"><joint name="head" at="0 1 0"><box size="1 5 1" at="0 -2.5 0" colour="#FFFFFF" glow="1"/></joint></joint>""");
        GameObject.Find("head")!.Transform.LocalScale = new Vector3(2.2f);
        host.Frame();
        Assert.True(Middle(host)[0] > 200);
    }

    /// <summary>Both faces shine evenly, so that nothing but their nearness can darken them.</summary>
    [Fact]
    public void The_highest_quality_darkens_where_surfaces_meet_and_nothing_else()
    {
        using var host = Start("""<box size="8 1 8" at="0 -1 2" colour="#FFFFFF" glow="1"/><box size="8 8 1" at="0 3 3" colour="#FFFFFF" glow="1"/>""");
        (int, int)[] places = [(Width / 2, 210), (Width / 2, 60), (Width / 2, 340)]; // where floor and wall meet, on the wall, on the floor
        var before = Pixels(host, places);
        var usual = Quality.Level;
        Quality.Level = Quality.Levels.Count - 1;
        var after = Pixels(host, places);
        Quality.Level = usual;
        Assert.True(after[0][0] < before[0][0] - 12, $"{after[0][0]} of {before[0][0]}");
        Assert.Equal(before[1..].Select(static pixel => (int)pixel[0]), after[1..].Select(static pixel => (int)pixel[0]));
    }

    /// <summary>Where nothing moves, what lingers of the frames before is the picture itself.</summary>
    [Fact]
    public void What_lingers_lies_where_it_was_seen_at_every_quality()
    {
        using var host = Start("""<box size="0.7" at="1.2 0.7 0" colour="#FFFFFF" glow="1"/>""");
        var usual = Quality.Level;
        for (var level = 0; level < Quality.Levels.Count; level++)
        {
            Quality.Level = level;
            host.Frame();
            var still = Grid(host);
            var blur = Camera.Main!.GameObject.AddComponent<MotionBlurEffect>();
            blur.Strength = 0.9f;
            for (var i = 0; i < 20; i++)
                host.Frame();
            Assert.Equal(0, still.Zip(Grid(host)).Max(static pair => Difference(pair.First, pair.Second)), 8f);
            Component.Destroy(blur);
        }
        Quality.Level = usual;
    }

    [Fact]
    public void Sixty_materials_that_were_copied_and_changed_are_one_call()
    {
        using var host = Start("""<box size="1" colour="#FFFFFF"/>""");
        var first = GameObject.FindFirst<ModelRenderer>()!;
        for (var i = 0; i < 60; i++)
        {
            var copy = first.GameObject.Copy(new Vector3(i % 10 - 5, i / 10 - 3, 12), Quaternion.Identity).GetComponent<ModelRenderer>()!;
            copy.Material!.Colour = new Vector4(i / 60f, 0, 1, 1);
            Assert.StartsWith(first.SharedMaterial!.name, copy.SharedMaterial!.name);
        }
        host.Frame();
        Assert.Equal(1, host.System<PictureSystem>().DrawCalls);
        Assert.Equal(Vector4.One, first.SharedMaterial!.Colour);
    }

    [Fact]
    public void What_a_wall_hides_is_left_out_until_its_edge_looks_out()
    {
        const float Beside = 112.5f / 180 * 0.57735f; // how far to the right a metre away the pixel beside the wall's edge lies
        using var host = Start("""<box size="4 4 0.4" at="0 0 3" colour="#FF0000" glow="1"/>""");
        _content.Add("models/gem.xml", """<model><box colour="#00FF00" glow="1"/></model>""").Add("prefabs/gem.xml", """<use model="gem"/>""");
        host.Content.Refresh();
        var gem = host.Content.Prefab("gem")!.Copy(new Vector3(0, 0, 8), Quaternion.Identity).Transform;
        for (var frame = 0; frame < 3; frame++)
            host.Frame();
        var hidden = host.System<PictureSystem>().Triangles;
        for (var x = 0.05f; x < 6; x += 0.1f)
        {
            gem.Position = new Vector3(x, 0, 8);
            var isSeen = x - 0.5f <= Beside * 11.5f && x + 0.5f >= Beside * 10.5f;
            Assert.True(Pixels(host, [(432, Height / 2)])[0][1] > 150 == isSeen, $"at {x}");
        }
        Assert.True(host.System<PictureSystem>().Triangles > hidden);
    }

    /// <summary>Shadows of what stands are kept from frame to frame: they must go with it all the same.</summary>
    [Fact]
    public void A_shadow_goes_with_what_throws_it()
    {
        using var host = Start("""<box size="8 0.2 8" at="0 -1 0" colour="#FFFFFF"/>""");
        _content.Add("models/roof.xml", """<model><box size="3 0.1 3" colour="#FFFFFF"/></model>""").Add("prefabs/roof.xml", """<use model="roof"/>""")
            .Add("prefabs/sun.xml", """<object turn="89 0 0"><Light kind="sun"/></object>""");
        host.Content.Refresh();
        host.Content.Prefab("sun")!.Copy();
        Camera.Main!.Transform.Place(new Vector3(0, 0, -3), Turn.Towards(new Vector3(0, -1, 3)));
        var lit = Middle(host)[0];

        var roof = host.Content.Prefab("roof")!.Copy(new Vector3(0, 2, 0), Quaternion.Identity);
        var above = true;
        foreach (var step in (ReadOnlySpan<Action>)[() => { }, () => roof.Transform.Position = new Vector3(9, 2, 0), () => roof.Transform.Position = new Vector3(0, 2, 0), () => roof.SetActive(false), () => roof.SetActive(true), () => Component.Destroy(roof)])
        {
            step();
            for (var i = 0; i < 40; i++) // long enough to count as standing
                host.Frame();
            var bright = Middle(host)[0];
            Assert.True(above ? bright < lit / 2 : bright == lit, $"{bright} of {lit}, above: {above}");
            above = !above;
        }
    }

    /// <summary>The map was drawn anew for a larger space, and again when the thing was gone: all shadows jumped twice.</summary>
    [Fact]
    public void Shadows_stay_as_they_are_when_something_falls_out_of_the_world()
    {
        using var host = Start("""<box size="40 0.2 40" at="0 -1 0" colour="#FFFFFF"/><box size="0.3 3 0.3" at="0 0.5 1" colour="#FFFFFF"/>""");
        _content.Add("models/stone.xml", """<model><box size="1" colour="#FFFFFF"/></model>""").Add("prefabs/stone.xml", """<use model="stone"/>""")
            .Add("prefabs/sun.xml", """<object turn="50 30 0"><Light kind="sun"/></object>""");
        host.Content.Refresh();
        host.Content.Prefab("sun")!.Copy();
        Camera.Main!.Transform.Place(new Vector3(0, 2, -3), Turn.Towards(new Vector3(0, -2, 4)));
        var across = Enumerable.Range(0, Width / 8).Select(static i => (i * 8, Height / 2)).ToArray();
        Pixels(host, across);
        var before = Pixels(host, across);
        host.Content.Prefab("stone")!.Copy(new Vector3(0, -40, 0), Quaternion.Identity);
        Assert.Equal(before, Pixels(host, across));
    }

    /// <summary>Its shadow was left out thirty metres from it, and came at one step as he looked further round: that of the dump's crane on the fence.</summary>
    [Fact]
    public void What_swings_high_above_throws_its_shadow_far_under_a_low_sun()
    {
        using var host = Start("""<box size="60 0.2 8" at="0 -1 0" colour="#FFFFFF"/>""");
        _content.Add("models/load.xml", """<model><box size="6 3 6" colour="#FFFFFF"/></model>""").Add("prefabs/load.xml", """<use model="load"/>""")
            .Add("prefabs/sun.xml", """<object turn="15 90 0"><Light kind="sun"/></object>""");
        host.Content.Refresh();
        host.Content.Prefab("sun")!.Copy();
        Camera.Main!.Transform.Place(new Vector3(20, 2, 0), Turn.Towards(new Vector3(0.1f, -1, 0)));
        var load = host.Content.Prefab("load")!.Copy(new Vector3(-20, 40, 0), Quaternion.Identity);
        byte Swing(float height)
        {
            for (var frame = 0; frame < 3; frame++)
            {
                load.Transform.Position = new Vector3(-20, height + frame * 0.01f, 0);
                host.Frame();
            }
            return Middle(host)[0];
        }
        Assert.True(Swing(9.8f) < Swing(40) - 50);
    }

    /// <summary>The sprite is painted by other means than the screen; only where edges lie may the two differ.</summary>
    [Fact]
    public void A_sprite_of_a_scene_looks_like_the_scene()
    {
        const string View = "at='-3 2.2 -6' turn='14 24 0'";
        _content.Add("models/thing.xml", "<model><box size='30 1 30' at='0 -0.5 0' colour='#76904C'/><box size='2 2 2' at='0 1 0' colour='#E8402A'/><box size='1 3 1' at='3 1.5 3' colour='#D3AE78'/></model>")
            .Add("scenes/Studio.xml", $"""
                <scene>
                  <look sky="#27406F #FA9F62 #4A3F44" ambient="gradient" fog="linear 4 40 #B08484"/>
                  <object turn="40 70 0"><Light kind="sun" colour="#FFB46E" strength="2"/></object>
                  <object tag="MainCamera" {View}><Camera fieldOfView="60"/></object>
                  <object name="portrait" off="true" {View}><Camera fieldOfView="60"/></object>
                  <object at="-1 2.5 -3"><Light range="7" colour="#7FD8FF" strength="4"/></object>
                  <object off="true"><object><LaterLook/></object></object>
                  <use model="thing"/>
                </scene>
                """)
            .Add("sprites/view.xml", $"<icon scene='Studio' size='{Width}x{Height}'/>")
            .Add("prefabs/card.xml", $"<canvas reference='{Width}x{Height}'><image sprite='view' at='fill'/></canvas>");
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = Width, Height = Height, ContentRoots = [_content.Root] });
        host.Scenes.Load("Studio");
        host.Frame();
        var seen = Grid(host);
        host.Content.Prefab("card")!.Copy();
        host.Frame();
        var painted = Grid(host);
        Assert.InRange(seen.Zip(painted).Count(static pair => Difference(pair.First, pair.Second) > 12), 0, 6);
        Assert.True(seen.Distinct(EqualityComparer<byte[]>.Create(static (a, b) => a!.SequenceEqual(b!), static _ => 0)).Count() > 40);
    }

    /// <summary>The first evening after his return shows him a part of it, and the next start deleted all else.</summary>
    [Fact]
    public void Who_was_away_for_long_finds_the_cache_as_he_left_it()
    {
        using var data = new ContentFolder();
        data.Add("cache/models/last", "").Add("cache/models/before", "");
        Use("last", daysAgo: 40);
        Use("before", daysAgo: 50);
        for (var start = 0; start < 3; start++) // nobody waits for the end of the second one's tidying
        {
            data.Add("cache/models/unused", "");
            Use("unused", daysAgo: 80);
            using var host = Start("<box size='1' colour='#E8402A'/>", data.Root);
            Assert.True(SpinWait.SpinUntil(() => !File.Exists(PathOf("unused")), TimeSpan.FromSeconds(10)));
        }
        Assert.True(File.Exists(PathOf("before")));

        string PathOf(string name) => Path.Combine(data.Root, "cache", "models", name);

        void Use(string name, int daysAgo) => File.SetLastAccessTimeUtc(PathOf(name), DateTime.UtcNow.AddDays(-daysAgo));
    }

    /// <summary>Triangles and views of scenes are kept from start to start: nobody may see it, whatever has become of their files.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_start_shows_the_same_also_from_a_damaged_cache_and_what_has_changed(bool isAsLong)
    {
        _content.Add("sprites/view.xml", $"<icon scene='Studio' size='{Width / 2}x{Height}'/>")
            .Add("prefabs/card.xml", $"<canvas reference='{Width}x{Height}'><image sprite='view' at='left' size='{Width / 2}x{Height}'/></canvas>");
        using var data = new ContentFolder();
        var first = Seen("#E8402A");
        Assert.Equal(first, Seen("#E8402A"));
        foreach (var file in Directory.GetFiles(Path.Combine(data.Root, "cache"), "*", SearchOption.AllDirectories))
            File.WriteAllBytes(file, Damaged(File.ReadAllBytes(file)));
        Assert.Equal(first, Seen("#E8402A"));
        var other = Seen("#2A40E8");
        Assert.Equal([true, false], Enumerable.Range(0, first.Length).Where(i => !first[i].SequenceEqual(other[i])).Select(static i => i % 12 < 6).Distinct().OrderDescending()); // card and scene

        byte[] Damaged(byte[] whole) => isAsLong ? [.. whole[..(whole.Length / 2)], .. new byte[whole.Length - whole.Length / 2]] : whole[..^20];

        byte[][] Seen(string colour)
        {
            using var host = Start($"<box size='1' turn='20 30 0' colour='{colour}'/><ball size='0.7' at='1 0 0.4' colour='{colour}'/>", data.Root);
            host.Content.Prefab("card")!.Copy();
            host.Frame();
            return Grid(host);
        }
    }

    [Fact]
    public void What_stands_in_a_window_is_drawn_there_and_not_in_the_world()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        _content.Add("models/gem.xml", """<model><box size="3" colour="#FF0000" glow="1"/></model>""")
            .Add("prefabs/window.xml", """<canvas><model name="view" at="center" size="400x300"><use model="gem" name="gem"/></model></canvas>""");
        host.Content.Refresh();
        host.Content.Prefab("window")!.Copy();
        host.Frame();
        Assert.InRange(Middle(host)[0], 200, 255);

        var gem = GameObject.Find("gem")!;
        gem.Transform.SetParent(null);
        gem.Transform.Place(new Vector3(0, 0, 6), Quaternion.Identity);
        gem.Transform.LocalScale = Vector3.One;
        host.Frame();
        Assert.InRange(Middle(host)[0], 200, 255);
        Component.Destroy(gem);
        host.Frame();
        Assert.Equal(0, Middle(host)[0]);
    }

    /// <summary>The board is a metre wide, and a name may be as long as its owner likes.</summary>
    [Theory]
    [InlineData("Ann", 0.1f, 0.4f)]
    [InlineData("WWWWWWWWWW", 0.9f, 1)]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW", 0.8f, 1)]
    public void A_line_in_the_world_keeps_to_its_board(string name, float least, float most)
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        _content.Add("prefabs/board.xml", $"""<object><WorldText content="{name}" height="0.15" widest="1"/></object>""");
        host.Content.Refresh();
        host.Content.Prefab("board")!.Copy();
        var lit = Pixels(host, [.. Enumerable.Range(0, Width * 20).Select(static i => (i % Width, Height / 2 - 10 + i / Width))])
            .Index().Where(static pixel => pixel.Item[0] > 100).Select(static pixel => pixel.Index % Width).ToArray();
        var metre = Height / 2 / (3 * MathF.Tan(Camera.Main!.FieldOfView * MathF.PI / 360));
        Assert.InRange((lit.Max() - lit.Min()) / metre, least, most);
    }

    /// <summary>Some clocks stand at home, where a player may leave the game running overnight.</summary>
    [Fact]
    public void Letters_in_the_world_that_change_again_and_again_fill_no_memory()
    {
        using var host = Start("""<box size="0.1" at="9 0 0" colour="#FFFFFF"/>""");
        _content.Add("prefabs/clock.xml", """<object><WorldText/></object>""");
        host.Content.Refresh();
        var clock = host.Content.Prefab("clock")!.Copy().GetComponent<WorldText>()!;
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var minute = 0; minute < 1000; minute++)
        {
            clock.Content = $"{minute:0000}";
            host.Frame(1);
        }
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 20_000_000);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference VisitYard(Host host)
    {
        var load = host.Scenes.LoadAdditive("Yard");
        host.Run(0.1f);
        var yard = new WeakReference(load.Scene!);
        host.Scenes.Unload(load.Scene!);
        host.Run(0.1f);
        return yard;
    }

    private Host Start(string solids, string? data = null)
    {
        _content.Add("models/thing.xml", $"<model>{solids}</model>").Add("scenes/Studio.xml", """
            <scene>
              <object tag="MainCamera" at="0 0 -3"><Camera clear="colour" near="0.05"/></object>
              <object name="portrait" off="true" at="0 0 -3"><Camera/></object>
              <use model="thing"/>
            </scene>
            """);
        var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = Width, Height = Height, ContentRoots = [_content.Root], DataFolder = data });
        host.Scenes.Load("Studio");
        host.Frame();
        return host;
    }

    private GameObject AddHalo(Host host, Vector3 place)
    {
        _content.Add("sprites/square.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8' fill='#FFF'/></svg>")
            .Add("prefabs/halo.xml", """<object><SpriteRenderer sprite="square" size="2 2" glows="true"/></object>""");
        host.Content.Refresh();
        var halo = host.Content.Prefab("halo")!.Copy(place, Turn.About(Vector3.UnitX, 90));
        host.Run(0.1f);
        return halo;
    }

    private static byte[] Middle(Host host) => Pixels(host, [(Width / 2, Height / 2)])[0];

    /// <summary>12 × 8 points over the whole picture.</summary>
    private static byte[][] Grid(Host host) => Pixels(host, [.. Enumerable.Range(0, 96).Select(static i => (i % 12 * 53 + 25, i / 12 * 44 + 22))]);

    private static int Difference(byte[] a, byte[] b) => Enumerable.Range(0, 3).Max(i => Math.Abs(a[i] - b[i]));

    private static byte[][] Pixels(Host host, (int X, int Y)[] places)
    {
        byte[][] pixels = [];
        _ = Take();
        host.Frame();
        return pixels;

        async Task Take()
        {
            await Wait.EndOfFrame;
            using var picture = Picture.OfScreen();
            pixels = [.. places.Select(place => picture.Part(place.X, place.Y, 1, 1))];
        }
    }

    /// <summary>What a place looks like once something has happened there.</summary>
    private sealed class LaterLook : Component, ILookSource
    {
        public void Dress(Look look) => look.AmbientSky = look.AmbientEquator = look.AmbientGround = new Vector4(1, 0, 0, 1);
    }
}
