using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Hub;

/// <summary>The players of the tests hold their devices as people do.</summary>
public sealed class HandTests
{
    /// <summary>Thumbs once walked at 71 % of the keys' pace, and nobody saw it: no stick was ever held but straight.</summary>
    [Theory]
    [InlineData("keys", 60, 9.6f)]
    [InlineData("gamepad", 25, 9.6f)]
    [InlineData("gamepad", 144, 9.6f)]
    [InlineData("fingers", 25, 7.1f)] // walks before it runs
    [InlineData("fingers", 144, 7.1f)]
    public void A_pilot_is_as_fast_with_any_device_and_stands_still_at_rest(string device, int rate, float metres)
    {
        var (way, _, creep) = Walk(device, rate, seed: 3);
        Assert.Equal(metres, way.Length(), 0.4f);
        Assert.Equal(0, creep);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("gamepad")]
    [InlineData("fingers")]
    public void The_same_seed_has_the_same_hands(string device)
    {
        Assert.Equal(Walk(device, 60, seed: 3), Walk(device, 60, seed: 3));
        Assert.NotEqual(Walk(device, 60, seed: 3), Walk(device, 60, seed: 4));
    }

    /// <summary>From the arrival straight ahead: how far he comes in a moment, where he looks when he fires, and how far he comes with his hands at rest. The one who holds the device is always the same.</summary>
    private static (Vector3 Way, Vector3 View, float Creep) Walk(string device, int rate, int seed)
    {
        using var world = new GameWorld();
        world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 5);
        var body = FP_Controller.Instance!.Transform;
        var from = body.Position;
        var hands = HeldDevice.Of(device, world.Device, seed);
        var pilot = new Pilot(hands, PilotSkill.Good, seed: 1) { Goal = from + body.Forward * 12 };
        Act(1.2f);
        var way = body.Position - from;
        hands.Press(Key.MouseLeft); // a mouse slips only then
        world.Host.Frame(1f / rate);
        hands.Release(Key.MouseLeft);
        var view = body.Forward;
        pilot.Goal = body.Position;
        Act(1);
        var end = body.Position;
        Act(2);
        return (way, view, Vector3.Distance(end, body.Position));

        void Act(float seconds)
        {
            for (var frame = 0; frame < seconds * rate; frame++)
            {
                pilot.Act();
                world.Host.Frame(1f / rate);
            }
        }
    }
}
