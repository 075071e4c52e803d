namespace Korvath;

/// <summary>A sign over the time machine, seen from afar, while there is something to buy or install.</summary>
public class CarNeedUpgradeView : Component
{
    private const float CheckTime = 1;

    public GameObject targetObj;

    private Pace _checks;

    protected override void OnUpdate()
    {
        if (CarBuildManager.Instance is { } car && _checks.IsDue(CheckTime))
            targetObj.SetActive(car.HasWork);
    }
}
