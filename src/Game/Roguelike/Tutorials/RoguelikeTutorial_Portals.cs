namespace Korvath;

/// <summary>The first fight is won, and two rings open: one leads on, one leads home.</summary>
public class RoguelikeTutorial_Portals : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int RingOn = 1;
        public const int RingHome = 2;
    }

    private const float CaptionDelay = 0.5f;

    protected override string StageEvent => "Tutorial_Roguelike_Portals";

    public override string GetStageEventName() => "Portals";

    public override void Finish()
    {
        base.Finish();
        _gameManager?.ShowIndicatorDoor();
        HudMessages.ShowRoguelikeModeWaveEndedNotification();
    }

    public override void Cancel()
    {
        base.Cancel();
        CinematicCutsceneUI.Instance.OrNone()?.Hide();
    }

    /// <summary>At once, or he would stand in the place again for a picture between the two films.</summary>
    public override void OnCutsceneEnded()
    {
        if (isActiveNow)
            NextStage(stage);
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeTutorialPortalsCompleted = true;

    protected override bool HasHappened() => stage is Stage.RingOn or Stage.RingHome && IsFilmOver;

    protected override bool ShowStage()
    {
        if (RoguelikeChest.IsAnyOpening || AbstractDialog.IsAnyHoldingPlayer)
            return false; // the film would hide what he has paid for, or play under the window that he has just opened
        _gameManager?.HideIndicatorDoor();
        CinematicCutsceneUI.Instance.OrNone()?.Hide();
        return stage switch
        {
            1 => Show(CinematicCutsceneType.Tutorial_Roguelike_Portal_Next, MultiLanguages.ROGUELIKE_TUTORIAL_PORTALS_1),
            2 => Show(CinematicCutsceneType.Tutorial_Roguelike_Portal_Return, MultiLanguages.ROGUELIKE_TUTORIAL_PORTALS_2),
            _ => End(),
        };
    }

    private bool Show(CinematicCutsceneType film, string caption)
    {
        CinematicCutsceneUI.Instance.OrNone()?.Show(caption, CaptionDelay);
        PlayFilm(film);
        return Hold() && ReportInRun(stage);
    }
}
