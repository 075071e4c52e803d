namespace Korvath;

/// <summary>The player's tickets for runs.</summary>
public partial class BaseTicketCountView : CanvasGroupView;
