namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? ConfirmationTournamentWindow() => Open();
}
