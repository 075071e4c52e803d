using Korvath.Storage;

namespace Korvath;

/// <summary>What the cannon still lacks. About the finished one the window has a word to say.</summary>
public class CannonDetailsWindow : AbstractDetailsWindow
{
    public static CannonDetailsWindow? Instance => SceneInstance<CannonDetailsWindow>.Get();

    protected override AbstractBuildManager? Build => CannonBuildManager.Instance;

    protected override StoredFloat BarPercent => PlayerLocalDataController.Instance.CannonDetailsProgressPercent;

    protected override TaskDisplayItemType Task => TaskDisplayItemType.BuildCannon;

    protected override void OnFinished() => chapter2MessageRoot.OrNone()?.SetActive(true);

    protected override void ReportPurchase(int id)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Cannon: Buy Part {id}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Cannon_Install", "Value", $"{id}");
    }

    protected override void OnBought() => TutorialManager.Instance.OrNone()?.NextStage<CannonTutorial>(CannonTutorial.Stage.Buy);

    protected override void OnInstalled() => TutorialManager.Instance.OrNone()?.NextStage<CannonTutorial>(CannonTutorial.Stage.Install);
}
