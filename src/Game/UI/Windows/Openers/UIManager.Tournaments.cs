namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? ConfirmationTournamentWindow() => Open();
    public static AbstractDialog? TournamentResultWindow() => Open();

    /// <summary>Invites to a race; the caller hears when the window goes.</summary>
    public static ConfirmationRaceWindow? ConfirmationRaceWindow(Action? onExit = null)
    {
        var window = Open<ConfirmationRaceWindow>();
        if (onExit is not null)
            window.OrNone()?.OnAnimationExit.Add(onExit);
        return window;
    }

    /// <summary>The race, in the window that is open already if there is one.</summary>
    public static RaceRoguelikeWindow? RaceRoguelikeWindow(Action? onExit = null)
    {
        var window = OpenOnce<RaceRoguelikeWindow>();
        window.OrNone()?.Init(onExit);
        return window;
    }
}
