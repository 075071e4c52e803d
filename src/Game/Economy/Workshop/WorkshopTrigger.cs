using Korvath.Storage;

namespace Korvath;

/// <summary>The place before the workshop's bench.</summary>
public class WorkshopTrigger : IntroducedShopTrigger
{
    public static WorkshopTrigger? Instance => SceneInstance<WorkshopTrigger>.Get();

    protected override string ShopTag => nameof(WorkshopWindow);

    protected override AbstractTutorialZone? QuestionMark => WorkshopTutorialZone.Instance;

    protected override string Explanation => MultiLanguages.FREE_TUTORIAL_WORKSHOP;

    protected override StoredBool WasUsed => _playerData.IsPlankShopOpened;

    protected override bool IsKnown => PlayerDataManager.Data.Tutorial.PlankTutorialCompleted;

    protected override AbstractDialog? OpenShop() => UIManager.WorkshopWindow();

    protected override string GetTutorialZoneKey() => "Workshop";
}
