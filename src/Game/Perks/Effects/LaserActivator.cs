namespace Korvath;

/// <summary>Shows a beam piece by piece; its clip calls it.</summary>
public class LaserActivator : Component
{
    [Optional] public GameObject? laserWarmUpObject;
    [Optional] public GameObject? laserRaysRoot;

    public void ShowLaserWarmUp() => SetView(laserWarmUpObject, true);

    public void ShowLaserRays() => SetView(laserRaysRoot, true);

    protected override void OnCreated()
    {
        SetView(laserWarmUpObject, false);
        SetView(laserRaysRoot, false);
    }

    private static void SetView(GameObject? part, bool isShown) => part.OrNone()?.SetActive(isShown);
}
