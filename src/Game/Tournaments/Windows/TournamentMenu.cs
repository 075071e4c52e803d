namespace Korvath;

public partial class TournamentMenu;
