namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? ConfirmationTournamentWindow() => Open();
    public static AbstractDialog? TournamentResultWindow() => Open();
    public static AbstractDialog? ConfirmationRaceWindow() => Open();
    public static AbstractDialog? RaceRoguelikeWindow() => Open();
}
