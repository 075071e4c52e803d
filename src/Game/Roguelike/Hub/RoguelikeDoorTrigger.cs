namespace Korvath;

/// <summary>The door of the room of runs. It opens to whoever may go through its ring, and tells others what they lack.</summary>
public class RoguelikeDoorTrigger : AbstractZoneTrigger
{
    private const int StepOfEntry = 2;

    public static RoguelikeDoorTrigger? Instance => SceneInstance<RoguelikeDoorTrigger>.Get();

    public override bool BlocksPlayButton => false;

    private static RoguelikeTutorialZone? Zone => RoguelikeTutorialZone.Instance.OrNone();

    private static bool IsLocked => !TutorialManager.isRoguelikePart1TutorialCompleted && Zone?.IsRoguelikeTutorialReady != true && Zone?.Triggered != true;

    /// <summary>Only who walks up to a locked door is told what he lacks.</summary>
    public override bool CanNotTriggerEnter() =>
        base.CanNotTriggerEnter() || IsLocked && FP_Controller.Instance.OrNone()?.IsHeading(-Transform.Forward) == false;

    public void OpenInfoWindow() => Tell(TutorialAssistantType.Gunsmith, "FREE_TUTORIAL_ROGUELIKE_INFO", "", CloseInfoWindow);

    public void CloseInfoWindow() => EndTelling();

    protected override void OnStartCustomAction()
    {
        if (TutorialManager.isRoguelikePart1TutorialCompleted)
            Zone?.SetZoneTriggered();
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        var isBusy = _tutorialManager?.IsAnyTutorialNow == true;
        if (IsLocked)
        {
            if (!isBusy)
                OpenInfoWindow();
            return;
        }
        RoguelikeRoomDoorController.Instance.OrNone()?.Open();
        if (isBusy || Zone is not { } zone || zone.IsZoneTriggered())
            return;
        zone.canShowFX = true; // the question mark hasn't called him, but the film is for who comes by himself, too
        if (await Introduce(zone, MultiLanguages.FREE_TUTORIAL_ROGUELIKE_BASE_PORTAL_CUTSCENE))
            _tutorialManager?.StartTutorial<RoguelikeTutorial_Part1>();
        EndIntroduction();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        RoguelikeRoomDoorController.Instance.OrNone()?.Close();
    }

    protected override bool IsShoping() => IsTelling;

    protected override string GetTutorialZoneKey() => "Roguelike";

    protected override void SendEnterEvent() => ReportIntroduction(GetTutorialZoneKey(), StepOfEntry);

    protected override void SendCutsceneEvent() => ReportIntroduction(GetTutorialZoneKey(), StepOfEntry + 1);
}
