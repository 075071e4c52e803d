using System.Globalization;

namespace Korvath;

// The race on the tab from which runs start: an invitation, or the time that is left and the player's place.
public partial class StartRoguelikeMenu
{
    private const float TimePace = 0.1f;
    private const float PlacePause = 0.5f;

    public Button raceButton;
    public Text raceTime;
    public Text racePlace;
    public Button confirmationRaceButton;

    /// <summary>Shows where the race is found again, or that the player has a new place.</summary>
    public UIAnimationContainer raceAnimation;
    public UIAnimationContainer confirmationRaceAnimation;

    private float _t;

    public void ShowRaceWindow()
    {
        UpdateRaceButton();
        if (TournamentManager.CanShowConfirmationRace && !UIManager.IsActiveWindow("ConfirmationRaceWindow"))
            UIManager.ConfirmationRaceWindow(UpdateRaceButton);
        else if (!UIManager.IsActiveWindow("RaceRoguelikeWindow"))
            UIManager.RaceRoguelikeWindow(UpdateRaceButton);
    }

    protected override void OnEnabled() => TournamentManager.OnRaceUpdate.Add(UpdateView);

    protected override void OnDisabled() => TournamentManager.OnRaceUpdate.Remove(UpdateView);

    protected override void OnLateUpdate()
    {
        if (!TournamentManager.IsActive || TournamentManager.Race is not { IsActive: true } race)
            return;
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = TimePace;
        raceTime.Content = RaceTimer.Write(TournamentManager.GetRemainingTimeRace());
        var place = race.GetPlayerPlace() + 1;
        if (Store.RaceLastPlayerPlace.Value != place)
            StartRoutine(UpdatePlaceRace(place));
    }

    private void ShowRace()
    {
        var race = TournamentManager.IsActive && TournamentManager.Race is { IsActive: true } running ? running : null;
        raceButton.GameObject.SetActive(race is not null);
        confirmationRaceButton.GameObject.SetActive(TournamentManager.CanShowConfirmationRace && TutorialManager.isRoguelikeRacesPart1TutorialCompleted);
        if (race is not null)
            ShowPlace(race.GetPlayerPlace() + 1);
    }

    private void ShowPlace(int place) => racePlace.Content = place.ToString(CultureInfo.InvariantCulture);

    /// <summary>The place that he has seen last, then the new one.</summary>
    private IEnumerator<Wait> UpdatePlaceRace(int place)
    {
        ShowPlace(Store.RaceLastPlayerPlace.Value);
        Store.RaceLastPlayerPlace.Value = place;
        yield return Wait.Seconds(PlacePause);
        ShowPlace(place);
        raceAnimation.Animate(this);
    }

    private void UpdateRaceButton()
    {
        if (!this.Exists())
            return;
        if (confirmationRaceButton.GameObject.IsActive)
            confirmationRaceAnimation.Animate(this);
        if (raceButton.GameObject.IsActive)
            raceAnimation.Animate(this);
    }
}
