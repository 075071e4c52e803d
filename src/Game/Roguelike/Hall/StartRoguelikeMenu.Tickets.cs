namespace Korvath;

// For who has too few tickets: the free one of the bank while it waits there, else where tickets are found.
public partial class StartRoguelikeMenu
{
    public GameObject noTicketsHint;

    public InAppTicketData freeTicket;
    public Button freeTicketButton;

    /// <summary>Shakes the tickets that are too few.</summary>
    public UIAnimationContainer ticketsAnimation;

    /// <summary>Shows where the next one is had.</summary>
    public UIAnimationContainer freeTicketAnimation;

    private static bool LacksTickets => Saved.Tickets < GetPrice();

    /// <summary>The pause after the last one may end while he stands here.</summary>
    protected override void OnUpdate() => ShowWayToTickets();

    private void ShowWayToTickets()
    {
        var isFreeOneReady = LacksTickets && RoguelikeManager.IsUnlockedDropTickets && freeTicket.SecondsLeft < 1;
        freeTicketButton.GameObject.SetActive(isFreeOneReady);
        noTicketsHint.SetActive(LacksTickets && !isFreeOneReady);
    }

    private void PointToTickets()
    {
        ticketsAnimation.Animate(this);
        if (freeTicketButton.GameObject.IsActive)
            freeTicketAnimation.Animate(this);
    }
}
