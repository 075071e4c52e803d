using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Tests.Rendering;

public sealed class CameraTests : IDisposable
{
    private readonly Host _host = TestHost.Start();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_camera_projects_without_a_screen_and_back()
    {
        var camera = new GameObject { Tag = "MainCamera" }.Copy().AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 1, -5);
        camera.Transform.Angles = new Vector3(10, 90, 0);

        var ahead = camera.WorldToViewport(camera.Transform.Point(new Vector3(1, 0.5f, 7)));
        Assert.Equal(7, ahead.Z, 4);
        Assert.True(ahead is { X: > 0.5f, Y: > 0.5f });
        Assert.Equal(-2, camera.WorldToViewport(camera.Transform.Point(new Vector3(0, 0, -2))).Z, 4);

        var ray = camera.ScreenPointToRay(new Vector2(320, 540));
        var again = camera.WorldToScreen(ray.At(20));
        Assert.Equal(320, again.X, 2);
        Assert.Equal(540, again.Y, 2);
        Assert.Same(camera, Camera.Main);
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f)]
    [InlineData(0.6f, 0.66f, 0.71f)]
    [InlineData(1, 1, 1)] // as in the picture, corners stay where they are
    [InlineData(3, 1.3f, 3)]
    public void Marks_find_their_things_through_a_lens_that_bends_the_picture(float plain, float atLeast, float atMost)
    {
        new GameObject().Copy().AddComponent<CameraFilter>().Current = new CameraFilter.Values { Curvature = 1.1f };
        var seen = CameraFilter.SeenAt(new Vector2(plain));
        Assert.Equal(seen.X, seen.Y, 4);
        Assert.InRange(seen.X, atLeast - 1e-4f, atMost + 1e-4f);
    }
}
