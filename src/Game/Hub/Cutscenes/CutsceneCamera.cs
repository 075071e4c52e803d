using Engine.Rendering;

namespace Korvath;

/// <summary>The camera of a scripted scene. While it is on, all others are off; afterwards each is as it was.</summary>
public class CutsceneCamera : Component
{
    /// <summary>Cameras whose <see cref="ObjectMarkerItem"/> has one of these tags stay on.</summary>
    public List<string> leaveCameraTags = [];

    /// <summary>It looks there, wherever both go.</summary>
    [Optional] public Transform? lookPoint;

    private readonly List<CameraState> _cameraStateList = [];
    private Camera? _camera;

    public Camera? Camera => _camera ??= GetComponent<Camera>();

    /// <summary>Places it and lets it look somewhere; either may be none.</summary>
    public void SetupCamera(Transform? position, Transform? lookAt)
    {
        if (position.Exists())
            Transform.Position = position.Position;
        if (lookAt.Exists())
            LookAt(lookAt);
    }

    public void EnableCutSceneCamera()
    {
        if (Camera is not { } own)
            return;
        Restore();
        own.Profile ??= Engine.Rendering.Camera.Main?.Profile;
        foreach (var camera in Engine.Rendering.Camera.All.OfType<Camera>().ToArray())
        {
            if (camera == own || camera.IsOfCanvas || GetMarker(camera) is { } marker && leaveCameraTags.Contains(marker.markerTag))
                continue;
            _cameraStateList.Add(new CameraState(camera, camera.Enabled));
            camera.Enabled = false;
        }
        own.Enabled = true;
    }

    public void DisableCutSceneCamera()
    {
        if (Camera is { } own)
            own.Enabled = false;
        Restore();
    }

    protected override void OnCreated()
    {
        if (Camera is { } own)
            own.Enabled = false;
    }

    /// <summary>After all that moves has moved.</summary>
    protected override void OnLateUpdate()
    {
        if (lookPoint.Exists())
            LookAt(lookPoint);
    }

    protected override void OnDisabled() => DisableCutSceneCamera();

    private static ObjectMarkerItem? GetMarker(Camera camera) => camera.GetComponent<ObjectMarkerItem>();

    private void LookAt(Transform point)
    {
        var way = point.Position - Transform.Position;
        if (way != Vector3.Zero)
            Transform.Rotation = Turn.Towards(way);
    }

    private void Restore()
    {
        foreach (var (camera, enabled) in _cameraStateList)
            if (camera.Exists())
                camera.Enabled = enabled;
        _cameraStateList.Clear();
    }

    private readonly record struct CameraState(Camera Cam, bool Enabled);
}
