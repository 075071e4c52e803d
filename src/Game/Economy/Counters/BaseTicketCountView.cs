namespace Korvath;

/// <summary>The player's tickets for runs.</summary>
public class BaseTicketCountView : AbstractMoneyCountView
{
    private static int _currentMoneyCount;

    /// <summary>Leads to the tickets of the bank.</summary>
    [Optional] public Button shopButton;

    private readonly FollowedValue _tickets;

    public BaseTicketCountView() => _tickets = new FollowedValue(this, static save => save.RoguelikeData.TicketsValue, tickets => RollTo(tickets, 0.5f));

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    public static AbstractDialog? OpenTickets()
    {
        var bank = GameGUIManager.Instance.OrNone()?.OpenWindow(UIManager.BankWindow);
        (bank as ITicketShop)?.StartAtTickets();
        return bank;
    }

    protected override bool GetShowState() => IsHome;

    protected override void OnStarted()
    {
        base.OnStarted();
        shopButton.OrNone()?.Clicked.Add(static () => OpenTickets());
        _tickets.Begin();
    }

    protected override void OnDestroyed()
    {
        _tickets.End();
        base.OnDestroyed();
    }
}

/// <summary>A shop that can open on its tickets.</summary>
public interface ITicketShop
{
    void StartAtTickets();
}
