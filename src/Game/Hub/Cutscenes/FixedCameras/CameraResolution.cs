using Engine.Rendering;

namespace Korvath;

/// <summary>Widens the view on narrow screens, so that as much is seen from side to side.</summary>
public class CameraResolution : Component
{
    private const float WideScreen = 16f / 9;

    public float fov = 60;
    [OnSameElement] public Camera currentCamera;

    protected override void OnStarted() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit() => currentCamera.FieldOfView = fov * Math.Max(1, 2 - currentCamera.Aspect / WideScreen);
}
