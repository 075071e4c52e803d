using Engine.Physics;
using Engine.Scenes;

namespace Tests.Physics;

public sealed class VolumeTests : PhysicsFixture
{
    /// <summary>Whatever ends an overlap is a leave, but what is gone itself hears nothing.</summary>
    [Theory]
    [InlineData("walks out", true, true)]
    [InlineData("teleported", true, true)]
    [InlineData("volume moved", true, true)]
    [InlineData("volume resized", true, true)]
    [InlineData("walker's collider off", true, true)]
    [InlineData("volume off", true, true)]
    [InlineData("off and on again", true, true)]
    [InlineData("walker hidden", true, false)]
    [InlineData("walker destroyed", true, false)]
    [InlineData("zone hidden", false, true)]
    [InlineData("zone destroyed", false, true)]
    [InlineData("zone's ear disabled", false, true)]
    public void An_overlap_ends(string how, bool zoneHears, bool walkerHears)
    {
        var zone = Box("zone", Vector3.Zero, new(4), "Trigger", isVolume: true);
        var walker = Ball("walker", new(1, 0, 0), 0.5f, "Player");
        var (zoneEar, walkerEar) = (zone.GameObject.AddComponent<Ear>(), walker.GameObject.AddComponent<Ear>());
        RunSteps(3);
        Assert.Equal(["entered walker", "inside walker"], zoneEar.Heard);
        Assert.Equal(["entered zone", "inside zone"], walkerEar.Heard);
        zoneEar.Heard.Clear();
        walkerEar.Heard.Clear();

        switch (how)
        {
            case "walks out":
                for (; walker.Transform.Position.X < 3; RunSteps(1))
                    walker.Transform.Position += new Vector3(0.1f, 0, 0);
                zoneEar.Heard.Remove("inside walker");
                walkerEar.Heard.Remove("inside zone");
                break;
            case "teleported": walker.Transform.Position = new(100, 0, 0); break;
            case "volume moved": zone.Transform.Position = new(-9, 0, 0); break;
            case "volume resized": zone.Size = new(0.5f); break;
            case "walker's collider off": walker.Enabled = false; break;
            case "volume off": zone.Enabled = false; break;
            case "off and on again":
                walker.Enabled = false;
                walker.Enabled = true;
                break;
            case "walker hidden": walker.GameObject.SetActive(false); break;
            case "walker destroyed": Component.Destroy(walker.GameObject); break;
            case "zone hidden": zone.GameObject.SetActive(false); break;
            case "zone destroyed": Component.Destroy(zone.GameObject); break;
            case "zone's ear disabled":
                zoneEar.Enabled = false;
                walker.Transform.Position = new(100, 0, 0);
                break;
        }
        RunSteps(2);
        Assert.Equal(zoneHears, zoneEar.Heard.FirstOrDefault() == "left walker");
        Assert.Equal(walkerHears, walkerEar.Heard.FirstOrDefault() == "left zone");
        Assert.Equal(how == "off and on again", zoneEar.Heard.Contains("entered walker"));
    }

    [Fact]
    public void Changes_that_end_nothing_make_no_calls()
    {
        var zone = Box("zone", Vector3.Zero, new(4), "Trigger", isVolume: true);
        var walker = Ball("walker", Vector3.Zero, 0.5f, "Player");
        var ear = zone.GameObject.AddComponent<Ear>();
        RunSteps(2);
        ear.Heard.Clear();
        for (var i = 0; i < 10; i++)
        {
            zone.Transform.LocalScale *= -1.1f;
            zone.Size += Vector3.One;
            walker.Radius *= 1.1f;
            RunSteps(1);
        }
        Assert.Equal(["inside walker"], ear.Heard);
    }

    [Fact]
    public void One_pickup_is_taken_by_one_of_two_takers_and_the_other_never_hears_of_it()
    {
        var pickup = Ball("pickup", Vector3.Zero, 1, "Items", isVolume: true);
        var first = Ball("first", Vector3.Zero, 0.5f, "Player").GameObject.AddComponent<Ear>();
        var second = Ball("second", Vector3.Zero, 0.5f, "Player").GameObject.AddComponent<Ear>();
        var ear = pickup.GameObject.AddComponent<Ear>();
        ear.WhenEntered = _ => Component.Destroy(pickup.GameObject);
        RunSteps(3);
        Assert.Equal(["entered first"], ear.Heard);
        Assert.Empty(first.Heard);
        Assert.Empty(second.Heard);
    }

    [Fact]
    public void A_body_hears_of_its_colliders_volumes_are_noticed_by_layer_and_a_shown_one_enters()
    {
        var unit = Place("unit", Vector3.Zero, "Enemy");
        unit.AddComponent<RigidBody>().IsKinematic = true;
        var ear = unit.AddComponent<Ear>();
        var foot = Ball("foot", Vector3.Zero, 0.2f, "Enemy");
        foot.Transform.SetParent(unit.Transform);
        var zone = Box("zone", Vector3.Zero, new(4), "Trigger", isVolume: true);
        Box("pickup", Vector3.Zero, new(4), "Items", isVolume: true); // notices no enemies
        zone.GameObject.SetActive(false);
        RunSteps(2);
        Assert.Empty(ear.Heard);
        zone.GameObject.SetActive(true);
        RunSteps(1);
        Assert.Equal(["entered zone"], ear.Heard);
    }

    [Fact]
    public void A_missile_moved_by_code_touches_what_it_flies_through()
    {
        var wall = Box("wall", new(0, 0, 5), new(4, 4, 0.1f));
        var missile = Ball("missile", Vector3.Zero, 0.1f, "UnitBullet");
        var (own, other) = (missile.GameObject.AddComponent<Ear>(), wall.GameObject.AddComponent<Ear>());
        RunSteps(1);
        for (var i = 0; i < 20; i++)
        {
            missile.Transform.Position += new Vector3(0, 0, 0.6f);
            RunSteps(1);
        }
        Assert.Equal(["touched wall"], own.Heard);
        Assert.Equal(["touched missile"], other.Heard);
        Assert.Equal(4.95f, own.LastContact.Point.Z, 0.01f);
        Assert.Equal(-1, own.LastContact.Normal.Z, 0.01f);
    }
}
