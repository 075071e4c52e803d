using Engine.Rendering;

namespace Korvath;

/// <summary>Looks through one camera after the other.</summary>
public class TestCamerasEnum : Component
{
    public List<Camera> TestCameras = [];
    public int currentCameraIndex;

    /// <summary>Seconds.</summary>
    public float switchTimeInterval = 10;

    private float timeLeftFromLastSwitch;

    /// <summary>The last one keeps the state that the scene gave it.</summary>
    public void ResetCameras()
    {
        for (var i = 0; i < TestCameras.Count - 1; i++)
            TestCameras[i].Enabled = false;
    }

    public void SwitchCamera()
    {
        if (TestCameras.Count == 0)
            return;
        TestCameras[currentCameraIndex].Enabled = false;
        currentCameraIndex = (currentCameraIndex + 1) % TestCameras.Count;
        TestCameras[currentCameraIndex].Enabled = true;
    }

    protected override void OnStarted()
    {
        if (TestCameras.Count == 0)
        {
            Log.Warning("There are no cameras to switch.", this);
            return;
        }
        ResetCameras();
        TestCameras[currentCameraIndex].Enabled = true;
    }

    protected override void OnUpdate()
    {
        if ((timeLeftFromLastSwitch += Time.Delta) < switchTimeInterval)
            return;
        timeLeftFromLastSwitch = 0;
        SwitchCamera();
    }
}
