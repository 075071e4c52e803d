/*
 * Starts a host for each test case, since xUnit creates a new instance of the class every time,
 * and disposes of it afterwards. Derived tests place objects with Box, Ball and Place and move
 * time on with RunSteps.
 */
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Physics;

/// <summary>A running game without a picture, with the authored layers and a few ways to put things into it.</summary>
public abstract class PhysicsFixture : IDisposable
{
    protected Host Host { get; } = TestHost.Start(GameContent.Folder, GameContent.TestFolder);

    public void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void RunSteps(int steps)
    {
        // Every frame lasts exactly one fixed step, so frames and physics steps stay in line.
        for (var i = 0; i < steps; i++)
            Host.Frame(Time.FixedStep);
    }

    protected static BoxCollider Box(string name, Vector3 at, Vector3 size, string layer = "Default", bool isVolume = false)
    {
        var box = Place(name, at, layer).AddComponent<BoxCollider>();
        (box.Size, box.IsVolume) = (size, isVolume);
        return box;
    }

    protected static SphereCollider Ball(string name, Vector3 at, float radius, string layer = "Default", bool isVolume = false)
    {
        var ball = Place(name, at, layer).AddComponent<SphereCollider>();
        (ball.Radius, ball.IsVolume) = (radius, isVolume);
        return ball;
    }

    /// <summary>
    /// An unknown layer name throws here. The layer is set before Copy, while Box and Ball add
    /// their collider to the copy already in the world.
    /// </summary>
    protected static GameObject Place(string name, Vector3 at, string layer = "Default") =>
        new GameObject(name) { Layer = Layers.Find(layer)!.Value }.Copy(at, Quaternion.Identity);
}
