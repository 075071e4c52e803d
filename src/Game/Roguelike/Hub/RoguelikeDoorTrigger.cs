namespace Korvath;

/// <summary>Opens the room of runs for whoever comes near its door.</summary>
public class RoguelikeDoorTrigger : AbstractZoneTrigger
{
    public override bool BlocksPlayButton => false;

    protected override void OnStartCustomAction() { }

    protected override void OnTriggerEnterCustomAction() => RoguelikeRoomDoorController.Instance.OrNone()?.Open();

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        RoguelikeRoomDoorController.Instance.OrNone()?.Close();
    }

    protected override bool IsShoping() => false;

    protected override void ShopDestroyAction() { }

    protected override string GetTutorialZoneKey() => "Roguelike";
}
