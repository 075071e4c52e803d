using Engine.Physics;
using Engine.Scenes;

namespace Tests;

public sealed class MoverTests : PhysicsFixture
{
    [Theory]
    [InlineData(6, 0.5f)]
    [InlineData(11, 0.5f)]
    [InlineData(2, 0.5f)]
    [InlineData(6, 0.35f)]
    [InlineData(-6, 0.5f)]
    [InlineData(-11, 0.5f)]
    public void Scratch(float speed, float radius)
    {
        Box("ground", new(0, -0.5f, 0), new(200, 1, 200));
        for (var i = 0; i < 20; i++)
            Box("stair" + i, new(0, 0.09f + i * 0.18f, 3 + i * 0.28f), new(3, 0.18f, 0.28f));
        Box("landing", new(0, 1.8f, 3 + 20 * 0.28f + 4 - 0.14f), new(3, 3.6f, 8));
        var walker = Place("walker", speed > 0 ? new(0, 1.05f, 0) : new(0, 4.65f, 14), "Player").AddComponent<Mover>();
        (walker.Height, walker.Radius) = (2.1f, radius);
        var lines = new List<string>();
        float springVelocity = 0, springPos = 0, before = 0;
        RunSteps(1);
        for (var i = 0; i < 14 / MathF.Abs(speed) / Time.FixedStep; i++)
        {
            walker.Move(new Vector3(0, -MathF.Abs(speed) * 0.75f, speed) * Time.FixedStep);
            RunSteps(1);
            var p = walker.Transform.Position;
            var change = walker.Velocity.Y - before;
            before = walker.Velocity.Y;
            springVelocity = (springVelocity - change - springPos * 1.1f) * 0.8f;
            springPos = Math.Clamp(springPos + springVelocity * 0.02f, -0.3f, 0.3f);
            lines.Add($"{i} z {p.Z:f3} y {p.Y - 1.05f:f3} v {walker.Velocity.Y:f2} {walker.Velocity.Z:f2} spring {springPos:f3} eye {p.Y - 1.05f + springPos:f3} {walker.Touched}");
        }
        File.WriteAllLines($"/tmp/walk{speed}_{radius}.txt", lines);
    }
}
