using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

/// <summary>What a place does by itself: it brings its look and catches who falls.</summary>
public sealed class PlaceTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_look_goes_with_the_player()
    {
        var hub = Look.Current.Sky;
        Assert.False(Look.Current.HasFog);

        _world.EnterLevel();
        Assert.True(Look.Current is { HasFog: true, FogStart: 40, FogEnd: 140 });
        Assert.NotSame(hub, Look.Current.Sky);

        _world.GoHome();
        Assert.Same(hub, Look.Current.Sky);
        Assert.False(Look.Current.HasFog);
    }

    [Fact]
    public void Fog_that_closes_in_takes_the_sky_too_and_is_as_dark_as_the_place()
    {
        _world.EnterLevel();
        var bright = Look.Current.FogColour;
        EnviFXLocation.Current!.Dim(1, sight: 20, light: 0.5f);
        Assert.True(Look.Current is { FogEnd: 20, SkyFog: > 0.5f });
        Assert.Equal(bright.X / 2, Look.Current.FogColour.X, 0.001f);

        EnviFXLocation.Current.Dim(0, sight: 20, light: 0.5f);
        Assert.Equal(bright, Look.Current.FogColour);
        Assert.True(Look.Current is { FogStart: 40, FogEnd: 140, SkyFog: 0 });
    }

    /// <summary>A place that loads has its look at once; one that changes around the player takes its time, lamps included.</summary>
    [Fact]
    public void A_change_of_the_light_glides()
    {
        _world.EnterLevel();
        var before = Look.Current.FogColour;
        var mood = new GameObject("mood");
        mood.SetActive(false);
        mood.Transform.SetParent(EnviFXLocation.Current!.Transform.Root);
        var lamp = mood.AddComponent<Light>();
        var tint = new GameObject("tint");
        tint.Transform.SetParent(mood.Transform);
        tint.AddComponent<EnviFXLocation>().enviFXData = new EnviFXData { fog = true, fogColor = Vector4.UnitW };

        mood.SetActive(true);
        Assert.Equal(before, Look.Current.FogColour);
        Assert.Equal(0, lamp.Presence);
        _world.Run(0.8f);
        Assert.InRange(Look.Current.FogColour.X, before.X * 0.3f, before.X * 0.7f);
        Assert.InRange(lamp.Presence, 0.3f, 0.7f);
        _world.Run(1);
        Assert.Equal(Vector4.UnitW, Look.Current.FogColour);
        Assert.Equal(1, lamp.Presence);
    }

    [Fact]
    public void A_place_without_a_look_changes_nothing()
    {
        var (sky, told) = (Look.Current.Sky, 0);
        void Listen(EnviFXData? data) => told += data is null ? 1 : 100;
        EnviFXLocation.onLocationActivated += Listen;
        var place = new GameObject("place");
        place.AddComponent<EnviFXLocation>();
        place.Copy();
        EnviFXLocation.onLocationActivated -= Listen;

        Assert.Equal(1, told);
        Assert.Same(sky, Look.Current.Sky);
    }

    [Fact]
    public void Who_falls_out_of_the_level_stands_at_its_marker()
    {
        _world.EnterLevel();
        var arrival = _world.Player.Transform.Position;
        _world.Player.Transform.Position = arrival + new Vector3(-40, 5, 0);
        _world.RunUntil(() => Vector3.Distance(_world.Player.Transform.Position, arrival) < 1, atMost: 5);
        _world.Run(1);
        Assert.InRange(Vector3.Distance(_world.Player.Transform.Position, arrival), 0, 0.5f);
    }

    /// <summary>By jumps he got onto the rock around the temple's crystal, onto a stone of the quarry's upper wall, onto the roof of the last train, over its stripe onto the streets' bus, up the dump's pressed cars and onto the roof of the fog horn, and shot whole waves from there.</summary>
    [Theory]
    [InlineData(LocationGroupType.TimeShifting, 3, 1.5f, 3.6f, 0.1f)]
    [InlineData(LocationGroupType.Roguelike, 1, 4.4f, 9.4f, 17.4f)]
    [InlineData(LocationGroupType.Classic, 5, 7.6f, 2.4f, 4.1f)]
    [InlineData(LocationGroupType.Classic, 2, 25.34f, 1.2f, -9.9f)]
    [InlineData(LocationGroupType.Classic, 6, 15.2f, 2.4f, -13.4f)]
    [InlineData(LocationGroupType.Roguelike, 7, 8.5f, 2.7f, 11)]
    [InlineData(LocationGroupType.TimeShifting, 2, 13.6f, 2.2f, 13.6f)]
    public void Nobody_stays_above_all_enemies(LocationGroupType group, int level, float x, float y, float z)
    {
        LocationManager.Instance!.currentLocationGroupType = group;
        _world.EnterLevel(level);
        _world.Player.Transform.Position = new Vector3(1000 + x, y + 1.1f, z);
        _world.Run(2);
        Assert.InRange(_world.Player.Transform.Position.Y, 0, y);
    }

    /// <summary>What keeps him off cars, barricade and hay wagon stood in ways beside them, or began just above his head where the ground rises: he ran against air. Before the quarry's stairs a chair stood below his eyes.</summary>
    [Theory]
    [InlineData(LocationGroupType.Classic, 6, -0.9f, -14.5f, 330, 6)]
    [InlineData(LocationGroupType.Classic, 6, -25.1f, -9.5f, 0, 8)]
    [InlineData(LocationGroupType.Classic, 2, -28.9f, 8, 340, 5)]
    [InlineData(LocationGroupType.Hardcore, 1, 7, 1.5f, 90, 4)]
    [InlineData(LocationGroupType.Roguelike, 1, 7.45f, 5.3f, 187, 6)]
    public void Nothing_unseen_holds_who_runs_past(LocationGroupType group, int level, float x, float z, float heading, float way)
    {
        Enter(group, level);
        _world.Run(2);
        var player = _world.Player.Transform;
        var start = player.Position = new Vector3(1000 + x, 1.1f, z);
        player.Angles = new Vector3(0, heading, 0);
        _world.Device.Press(Key.W);
        _world.Run(1.6f);
        _world.Device.Release(Key.W);
        Assert.InRange(Vector3.Distance(start, player.Position), way, 20);
    }

    /// <summary>One stands below snow and shallow water. On the streets by night, in the forest's brook, in the cistern and in the quarry nobody saw where a shell would fall.</summary>
    [Theory]
    [InlineData(LocationGroupType.Hardcore, 2, -15, -9.5f)]
    [InlineData(LocationGroupType.Classic, 9, 13.5f, 5.8f)]
    [InlineData(LocationGroupType.Classic, 11, 8, -5)]
    [InlineData(LocationGroupType.Roguelike, 1, -2, 1)]
    public void What_covers_the_ground_hides_no_mark(LocationGroupType group, int level, float x, float z)
    {
        Enter(group, level);
        var mark = Resources.Prefab("units/effects/TargetMark")!.Copy(new Vector3(1000 + x, 0, z), Quaternion.Identity).GetComponentBelow<SpriteRenderer>()!;
        _world.Run(0.1f);
        var middle = mark.Transform.Position + Vector3.UnitY * (mark.Relief![mark.Relief.Length / 2] + mark.Lift);
        var faces = new List<Face>();
        foreach (var thing in GameObject.FindAll<ModelRenderer>().Cast<ModelRenderer>())
            thing.GetFaces(faces);
        Assert.DoesNotContain(faces, face => Hides(face, middle));
        Assert.Contains(faces, face => Hides(face, middle - Vector3.UnitY * 0.1f)); // or there is nothing on that ground
    }

    /// <summary>The forest's hills are the best places to see from, so each of them drives the player away in time.</summary>
    [Theory, InlineData("blaze"), InlineData("breath")]
    public void Nobody_stays_on_a_hill_of_the_forest(string danger)
    {
        _world.EnterLevel(9);
        var hill = UnitSpawnPoint.all[0].Transform.Root.FindBelow(danger)!;
        _world.Player.Transform.Position = hill.Position + new Vector3(1, 1.5f, 0);
        _world.Run(2);
        var (health, armor) = (_world.Player.HP.Health, _world.Player.HP.Armor); // some lies about up there
        Assert.Equal(100, health);

        hill.GameObject.SetActive(true);
        _world.Run(2);
        Assert.InRange(health + 2 * armor - _world.Player.HP.Health - 2 * _world.Player.HP.Armor, 8, 40);
    }

    private void Enter(LocationGroupType group, int level)
    {
        LocationManager.Instance!.currentLocationGroupType = group;
        var data = LocationManager.Instance.GetLocationContainer(group, level)!;
        data.isOpened = true; // its scene may still have to come
        _world.RunUntil(() => data.canLoadScene, atMost: 5);
        _world.EnterLevel(level);
    }

    /// <summary>From whoever looks down on it.</summary>
    private static bool Hides(Face face, Vector3 mark)
    {
        var normal = face.Normal;
        var height = Vector3.Dot(face.A - mark, normal) / normal.Y;
        var above = mark + Vector3.UnitY * height;
        return normal.Y > 0.1f && height is > 0 and < 0.2f && IsWithin(face.A, face.B) && IsWithin(face.B, face.C) && IsWithin(face.C, face.A);

        bool IsWithin(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(above - from, to - from), normal) >= 0;
    }
}
