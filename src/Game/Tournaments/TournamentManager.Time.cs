using System.Globalization;
using Korvath.Storage;

namespace Korvath;

// How time passes in contests: at each tick while the game runs, also when a fight stands still, and at once for the time that one was away.
public partial class TournamentManager
{
    private const int IdleHours = 35;
    private const int RaceStepMinutes = 10;

    private float timerUpdateTournamentBots;
    private float timerUpdateRaceBots;

    private static bool IsRunning => Tournament is { IsActive: true };
    private static bool IsRacing => Race is { IsActive: true };

    /// <summary>The points of a run are still to come, also of one that was left with the program: the hall asks about it first.</summary>
    private static bool IsRunOpen => RoguelikeManager.IsRoguelikeNow || RoguelikeManager.ContinueGame;

    public static TimeSpan GetRemainingTimeTournament() => GetRemainingTime(Tournament);

    public static TimeSpan GetRemainingTimeRace() => GetRemainingTime(Race);

    /// <summary>The points of a finished run.</summary>
    public static void AddScoreTournament(int score)
    {
        if (!IsActive || !IsRunning)
            return;
        Tournament!.CalculateLeaderBoard(score);
        Save();
        OnTournamentUpdate.Raise();
    }

    /// <summary>A place of a run is behind the player, or he has died in it.</summary>
    public static void AddScoreRace(int score)
    {
        if (!IsActive || !IsRacing)
            return;
        Race!.CalculateLeaderBoard(score);
        TellRaceMoved();
        Save();
    }

    protected override void OnLateUpdate()
    {
        CountRace();
        if (!isActive)
            return;
        MoveTournament();
        if (IsRacing)
            MoveRace();
    }

    /// <summary>Who comes back from a wrong clock doesn't wait longer than others.</summary>
    private static void MendWait(AbstractTournament? contest)
    {
        if (contest is { IsRewarded: true } && contest.FinishDate > DateTimeNow)
            contest.FinishDate = DateTimeNow;
    }

    /// <summary>Corrects a start that lies ahead of the clock. The mark begins anew, too: another clock has set it.</summary>
    private static bool MendStart(AbstractTournament? contest, StoredString mark)
    {
        if (contest is not { IsActive: true } || !contest.MendStart(DateTimeNow))
            return false;
        Mark(mark);
        return true;
    }

    private static TimeSpan GetRemainingTime(AbstractTournament? contest)
    {
        if (contest is null)
            return TimeSpan.Zero;
        var end = contest.IsRewarded ? contest.FinishDate.AddSeconds(contest.Data.culldownSeconds) : contest.StartDate.AddSeconds(contest.Data.durationSeconds);
        return end > DateTimeNow ? end - DateTimeNow : TimeSpan.Zero;
    }

    /// <summary>The time since a contest was brought up to date, as far as it lasted.</summary>
    private static TimeSpan GetTimeSince(StoredString mark, AbstractTournament contest)
    {
        if (!DateTime.TryParse(mark.Value, CultureInfo.CurrentCulture, out var last) || last == DateTime.MinValue)
            return TimeSpan.Zero;
        var end = contest.StartDate.AddSeconds(contest.Data.durationSeconds);
        return (end < DateTimeNow ? end : DateTimeNow) - last;
    }

    /// <summary>Not after the race's end, which is told by itself.</summary>
    private static void TellRaceMoved()
    {
        if (IsRacing)
            OnRaceUpdate.Raise();
    }

    private static void Mark(StoredString mark) => mark.Value = DateTimeNow.ToString(CultureInfo.CurrentCulture);

    /// <summary>Writes only if something was due.</summary>
    private void CatchUp()
    {
        MendWait(tournament);
        MendWait(race);
        var isDue = MendStart(tournament, Store.TournamentUpdateOffline) | MendStart(race, Store.RaceUpdateOffline);
        if (IsRunning)
        {
            isDue |= ResetIdlePlace();
            if ((int)GetTimeSince(Store.TournamentUpdateOffline, tournament!).TotalHours is > 0 and var hours)
            {
                UpdateTournament(hours);
                isDue = true;
            }
        }
        if (race is { IsActive: true, NeedCountLocation: 0 })
            ResetSaveRace();
        if (IsRacing && (int)GetTimeSince(Store.RaceUpdateOffline, race!).TotalMinutes / RaceStepMinutes is > 0 and var steps)
        {
            UpdateRace(steps);
            isDue = true;
        }
        if (isDue)
            Save();
    }

    private void MoveTournament()
    {
        if (CanStartTournament)
        {
            StartTournament();
            return;
        }
        if (!IsRunning)
            return;
        timerUpdateTournamentBots += Time.RealDelta;
        if (timerUpdateTournamentBots >= tournament!.Data.updateScoreBotsMinutes * 60)
        {
            timerUpdateTournamentBots = 0;
            ResetIdlePlace();
            UpdateTournament(1);
            Save();
        }
        if (GetRemainingTimeTournament() > TimeSpan.Zero || IsRunOpen)
            return;
        CatchUp(); // the clock may have made a leap
        if (GetRemainingTimeTournament() > TimeSpan.Zero)
            return;
        FinishTournament();
        RoguelikeModeWindow.Instance.OrNone()?.UpdateAction();
    }

    private void MoveRace()
    {
        timerUpdateRaceBots += Time.RealDelta;
        if (timerUpdateRaceBots >= race!.Data.updateScoreBotsMinutes * 60)
        {
            timerUpdateRaceBots = 0;
            UpdateRace(1);
            Save();
        }
        if (!IsRacing || GetRemainingTimeRace() > TimeSpan.Zero)
            return;
        CatchUp();
        if (GetRemainingTimeRace() > TimeSpan.Zero)
            return;
        FinishRace();
    }

    /// <summary>Who enters a tournament and never plays in it isn't among its first.</summary>
    private bool ResetIdlePlace()
    {
        if (tournament is not { IsActive: true, GameNumber: 0 } idle || idle.PlaceType == PlaceType.Lose || (DateTimeNow - idle.LastPlayDate).TotalHours < IdleHours + 1 || IsRunOpen)
            return false;
        idle.ResetPlace(PlaceType.Lose, lastPlace: false);
        return true;
    }

    private void UpdateTournament(int count)
    {
        for (var i = 0; i < count; i++)
            tournament!.CalculateLeaderBoard(0);
        Mark(Store.TournamentUpdateOffline);
        OnTournamentUpdate.Raise();
        OnTournamentUpdateBots.Raise();
    }

    private void UpdateRace(int count)
    {
        for (var i = 0; i < count && race!.IsActive; i++)
            race.CalculateLeaderBoard(0);
        Mark(Store.RaceUpdateOffline);
        TellRaceMoved();
    }
}
