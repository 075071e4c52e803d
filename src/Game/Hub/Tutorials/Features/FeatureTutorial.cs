namespace Korvath;

/// <summary>Introduces one thing at the moment when the player first needs it, and never again.
/// Who goes elsewhere is left alone, and hears of it the next time.</summary>
public abstract class FeatureTutorial : AbstractTutorial
{
    /// <summary>The name under which each stage is reported.</summary>
    protected abstract string StageEvent { get; }

    public override bool OnProcessState()
    {
        if (AbstractCutsceneController.isCutsceneNow || LocationLoadManager.IsLoading || !IsForTheDead && PlayerHealthController.Instance.OrNone() is { isDead: true } || !ShowStage())
            return true;
        _eventManager?.LogCloudEvent(StageEvent, "Stage", $"{stage}");
        return false;
    }

    public override void Finish()
    {
        MarkAsCompleted();
        base.Finish();
        if (!AbstractDialog.IsAnyHoldingPlayer)
            LetGo();
    }

    public override void OnPlayerMoved() => Cancel();

    /// <summary>These places wait for the end of every lesson. Who goes there has other plans.</summary>
    public override void OnPlaceEntered(AbstractZoneTrigger place)
    {
        if (!LetsLeave || place is not (LuckyWheelTrigger or GameModeTrigger or ShootingGalleryTrigger or HangarDoorTrigger))
            return;
        Cancel();
        _guiManager?.ShowOfferButtons();
    }

    /// <summary>Shown while the player lies dead; all others would cover what he has lost.</summary>
    protected virtual bool IsForTheDead => false;

    /// <summary>False while something that the stage shows isn't there.</summary>
    protected abstract bool ShowStage();

    protected abstract void MarkAsCompleted();

    /// <summary>For stages that come to an end by themselves.</summary>
    protected bool End()
    {
        Finish();
        return true;
    }

    /// <summary>This and the following are always true, so that a stage can end with them.</summary>
    protected static bool Sound(string soundKey)
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(soundKey);
        return true;
    }

    protected bool Report(int step)
    {
        SendStageAnalytics(step);
        return true;
    }

    /// <summary>Reports a step of what belongs to runs.</summary>
    protected bool ReportInRun(int step)
    {
        SendRoguelikeStageAnalytics(step);
        return true;
    }

    /// <summary>Reports a step of what a question mark has begun.</summary>
    protected bool ReportAsQuestion(int step)
    {
        SendFreeTutorialStageAnalytics(step, needCheckFreeTutorialTrigger: false);
        return true;
    }
}
