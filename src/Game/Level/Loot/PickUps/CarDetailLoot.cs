namespace Korvath;

/// <summary>A gear, with which cars are built.</summary>
public class CarDetailLoot : AbstractLoot
{
    protected override void OnTriggerAction()
    {
        HudMessages.ShowDetailNotification(1);
        _gameManager?.AddBattleDetail();
        _gameManager?.SaveLoot();
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.Welcome);
    }
}
