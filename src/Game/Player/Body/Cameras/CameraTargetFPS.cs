namespace Korvath;

/// <summary>Spare: the frame rate is set by <see cref="CustomQualityManager"/>. Sets the frame rate that the player has chosen.</summary>
public class CameraTargetFPS : Component
{
    private const int DefaultRate = 30;

    protected override void OnStarted()
    {
        if (PlayerLocalDataController.Instance.OrNone() is not { } store)
            return;
        Screen.RefreshesPerFrame = store.TargetVsyncCount.IsValueStored() ? store.TargetVsyncCount.Value : 0;
        Screen.FrameCap = store.TargetFpsCount.IsValueStored() ? store.TargetFpsCount.Value : DefaultRate;
    }
}
