namespace Korvath;

/// <summary>A ticket for a run.</summary>
public class TicketLoot : AbstractLoot
{
    private const float NoticeTime = 3;

    protected override void OnTriggerAction()
    {
        _gameManager?.AddBattleTickets(1);
        _gameManager?.SaveLoot();
        HudMessages.ShowTicketsNotification(1, NoticeTime);
    }
}
