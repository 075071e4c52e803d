using System.Globalization;

namespace Korvath;

/// <summary>The time left in the race and the player's place, beside the battle panel. Pressed, it opens the race.</summary>
public class RaceTimer : AbstractView
{
    private const float TimePace = 0.1f;

    public Text raceTime;
    public Text racePlace;
    public Button button;
    public AlphaGroup content;

    private float _t;

    private static Race? Race => TournamentManager.Race;

    /// <summary>A race lasts less than an hour.</summary>
    public static string Write(TimeSpan time) => $"{time.Minutes:00}:{time.Seconds:00}";

    protected override void OnCreated()
    {
        TournamentManager.OnRaceUpdate.Add(OnRaceUpdate);
        button.Clicked.Add(static () => UIManager.RaceRoguelikeWindow());
        OnHide();
    }

    protected override void OnDestroyed() => TournamentManager.OnRaceUpdate.Remove(OnRaceUpdate);

    protected override void OnShow()
    {
        content.Alpha = 1;
        ShowPlace();
    }

    protected override void OnHide() => content.Alpha = 0;

    protected override void OnLateUpdate()
    {
        if (!isShowingNow || !TournamentManager.IsActive || Race is not { IsActive: true })
            return;
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = TimePace;
        raceTime.Content = Write(TournamentManager.GetRemainingTimeRace());
    }

    private void OnRaceUpdate()
    {
        if (Race is not { IsActive: false })
        {
            ShowPlace();
            return;
        }
        if (!RoguelikeManager.IsRoguelikeNow)
            Hide();
        HudMessages.ShowFinishRace();
        ShowPlace();
    }

    private void ShowPlace()
    {
        racePlace.Content = ((Race?.GetPlayerPlace() ?? 0) + 1).ToString(CultureInfo.InvariantCulture);
        if (Race is not { IsActive: true })
            raceTime.Content = Write(TimeSpan.Zero);
    }
}
