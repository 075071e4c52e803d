using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Tests.Units;

namespace Tests.Player;

public sealed class CrowdTests
{
    /// <summary>With a wall at his back he comes down in their middle, and they press on.</summary>
    [Theory]
    [InlineData(1.9f, 6, null, 25)]
    [InlineData(1.9f, 6, Key.W, 240)]
    [InlineData(1.9f, 20, Key.W, 25)]
    [InlineData(1.9f, 20, Key.S, 240)]
    [InlineData(0.9f, 6, Key.S, 60)]
    [InlineData(3, 6, Key.D, 60)]
    public void Nobody_stands_on_the_heads_of_a_crowd(float height, int count, Key? steers, int rate)
    {
        using var yard = new PlayerYard();
        var crowd = Enumerable.Range(0, count).Select(i => Enemy(new(i % 5 - 2, 0, i / 5 - 9.2f), i % 3 == 0 ? height * 0.8f : height)).ToList();
        yard.Run(0.1f);
        yard.Player.Transform.Position = new(0.2f, height + 1.1f, -8.8f);
        if (steers is { } key)
            yard.Device.Press(key);
        var lastAbove = 0f;
        for (var time = 0f; time < 3; time += 1f / rate)
        {
            foreach (var enemy in crowd)
                Follow(enemy, yard.Place, crowd, 3f / rate);
            yard.Host.Frame(1f / rate);
            if (yard.Place.Y > 1.5f)
                lastAbove = time;
            Assert.True(yard.Place.Z > -9.5f, "in the wall");
        }
        Assert.InRange(lastAbove, 0, 0.8f);
    }

    /// <summary>Twelve have room to give way, sixteen stand shoulder to shoulder.</summary>
    [Theory]
    [InlineData(12, 4, 20)]
    [InlineData(16, 0, 3)]
    public void Who_is_surrounded_runs_out_where_he_sees_a_gap(int count, float least, float most)
    {
        using var yard = new AttackYard();
        for (var i = 0; i < count; i++)
        {
            var bearing = Turn.About(Vector3.UnitY, (i + 0.3f) * 360 / count);
            yard.Build("WALKER.config").Activate(yard.Place with { Y = 0 } + Vector3.Transform(Vector3.UnitZ * 2.2f, bearing), bearing * Turn.FromAngles(0, 180, 0), true);
        }
        yard.Player.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll();
        yard.Run(4);
        var start = yard.Place;
        yard.Device.Press(Key.W);
        yard.Device.Press(Key.LeftShift);
        yard.Run(1.5f);
        Assert.InRange(Vector3.Distance(start, yard.Place), least, most);
    }

    /// <summary>A crowd breaks the fall of who lies on it. A rock that leans back doesn't, nor does who presses him against it: he would hang there for as long as he runs.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(25, false)]
    [InlineData(12, true)]
    public void Nobody_hangs_on_a_slanting_rock_at_which_he_has_jumped(float slant, bool isPressed)
    {
        using var yard = new PlayerYard();
        var place = yard.Place;
        var rock = new GameObject("rock") { Layer = GameLayers.Default }.Copy(place + new Vector3(0, 0, 3), Turn.FromAngles(slant, 0, 0)).AddComponent<BoxCollider>();
        rock.Size = new(8, 10, 1);
        yard.Device.Press(Key.W);
        yard.Run(1.5f);
        if (isPressed)
            Enemy(yard.Place with { Y = 0 } - new Vector3(0, 0, 0.75f), 1.9f);
        yard.Device.Press(Key.Space);
        yard.Run(0.3f);
        yard.Device.Release(Key.Space);
        Assert.True(yard.Place.Y > place.Y + 0.3f);
        yard.Run(1.7f);
        Assert.Equal(place.Y, yard.Place.Y, 0.05f);
    }

    private static Transform Enemy(Vector3 at, float height)
    {
        var frame = new GameObject("enemy") { Layer = GameLayers.Enemy }.Copy(at, Quaternion.Identity).AddComponent<CapsuleCollider>();
        (frame.Radius, frame.Height, frame.Center) = (0.4f, height, Vector3.UnitY * height / 2);
        return frame.Transform;
    }

    private static void Follow(Transform enemy, Vector3 player, List<Transform> crowd, float step)
    {
        var way = (player - enemy.Position) with { Y = 0 };
        var next = enemy.Position + Vector3.Normalize(way) * step;
        if (way.Length() > 0.5f && !crowd.Exists(other => other != enemy && Vector3.Distance(other.Position, next) < 0.75f))
            enemy.Position = next;
    }
}
