namespace Korvath;

/// <summary>The place before the workshop's bench.</summary>
public class WorkshopTrigger : AbstractShopTrigger
{
    public static WorkshopTrigger? Instance => SceneInstance<WorkshopTrigger>.Get();

    protected override string ShopTag => nameof(WorkshopWindow);

    public override void OpenWindow()
    {
        base.OpenWindow();
        _playerData.IsPlankShopOpened.Value = true;
        WorkshopTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override AbstractDialog? OpenShop() => UIManager.WorkshopWindow();

    protected override Task Introduce() => Introduce(WorkshopTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_WORKSHOP);

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        if (PlayerDataManager.Data.Tutorial.PlankTutorialCompleted)
            WorkshopTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override string GetTutorialZoneKey() => "Workshop";
}
