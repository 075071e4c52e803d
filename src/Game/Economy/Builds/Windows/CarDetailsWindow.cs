using Korvath.Storage;

namespace Korvath;

/// <summary>What the time machine still lacks. The finished one leads to the levels that only it reaches.</summary>
public class CarDetailsWindow : AbstractDetailsWindow
{
    public static CarDetailsWindow? Instance => SceneInstance<CarDetailsWindow>.Get();

    protected override AbstractBuildManager? Build => CarBuildManager.Instance;

    protected override StoredFloat BarPercent => PlayerLocalDataController.Instance.CarDetailsProgressPercent;

    protected override TaskDisplayItemType Task => TaskDisplayItemType.BuildTimeMachine;

    protected override void OnFinished()
    {
        GameGUIManager.Instance.OrNone()?.CloseCarDetailsWindow();
        GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Portal", forceTimeShiftingMode: true);
    }

    protected override void ReportPurchase(int id)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"TimeMachine: Buy Car Part {id}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("TimeMachine_Install", "Value", $"{id}");
    }

    protected override void OnBought()
    {
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.BuyBody);
        TutorialManager.Instance.OrNone()?.NextStage<CarTutorial>(CarTutorial.Stage.Buy);
    }

    protected override void BeforeInstalling(AbstractBuildManager build)
    {
        if (!build.detailsList[0].isShown)
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.CAR_UPGRADE_FIRST_DETAIL_JINGLE);
    }

    protected override void OnInstalled()
    {
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.InstallBody);
        TutorialManager.Instance.OrNone()?.NextStage<CarTutorial>(CarTutorial.Stage.Install);
    }
}
