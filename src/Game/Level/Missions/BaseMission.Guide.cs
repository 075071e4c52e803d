namespace Korvath;

// Whoever left his first level too early is led into one again.
public partial class BaseMission
{
    private const string FirstLevelTask = "TUTORIAL_13";

    private Transform? _portal;

    private void LeadToFirstLevel()
    {
        if (!TutorialManager.isMainTutorialCompleted || TutorialManager.isMainTutorialPart2Completed || _tutorialManager?.IsAnyTutorialNow == true)
            return;
        HudMessages.ShowTutorialTask(FirstLevelTask);
        _portal = TutorialObject.GetObjectTransform(TutorialPlaces.MainPortal);
        if (_portal is not null)
            OffScreenIndicator.Instance.OrNone()?.AddIndicator(_portal, AbstractTutorial.LessonMark);
    }

    /// <summary>Who practises shooting has another task until he is done.</summary>
    protected override void OnUpdate()
    {
        if (_portal is not null && _tutorialManager?.IsAnyTutorialNow != true && !ShootingGalleryManager.IsPractising)
            MessageViewManager.Instance.OrNone()?.KeepTaskMessage(FirstLevelTask);
    }

    private void EndGuide()
    {
        if (_portal is null)
            return;
        HudMessages.HideTutorialTask();
        OffScreenIndicator.Instance.OrNone()?.RemoveIndicator(_portal);
        _portal = null;
    }
}
