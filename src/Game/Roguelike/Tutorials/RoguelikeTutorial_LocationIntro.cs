namespace Korvath;

/// <summary>The first place of the first run. The fight waits until he has seen it.</summary>
public class RoguelikeTutorial_LocationIntro : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Film = 1;
    }

    /// <summary>The player is ready.</summary>
    public static readonly BindableEvent onTutorialFinished = new();

    protected override string StageEvent => "Tutorial_RoguelikeLocationIntro";

    public override string GetStageEventName() => "Begin";

    public override void Finish()
    {
        base.Finish();
        ReportInRun(4);
        _eventManager?.LogCloudEvent("RogueLike_Open", "Stage", $"{stage}");
        onTutorialFinished.Raise();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeTutorialLocationIntroCompleted = true;

    protected override bool HasHappened() => stage == Stage.Film && IsFilmOver;

    protected override bool ShowStage()
    {
        _gameManager?.HideIndicatorDoor();
        if (stage > Stage.Film)
            return ReportInRun(3) && End();
        Hold();
        if (LoadingBarView.Instance.OrNone()?.IsClear == false)
            return false;
        _musicManager?.StopAllMusic();
        PlayFilm(CinematicCutsceneType.Tutorial_Roguelike_LocationIntro);
        return ReportInRun(1) && ReportInRun(2);
    }
}
