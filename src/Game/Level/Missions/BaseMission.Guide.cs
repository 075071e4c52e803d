namespace Korvath;

// Whoever left his first level too early is led into one again.
public partial class BaseMission
{
    private Transform? _portal;

    private void LeadToFirstLevel()
    {
        if (!TutorialManager.isMainTutorialCompleted || TutorialManager.isMainTutorialPart2Completed || _tutorialManager?.IsAnyTutorialNow == true)
            return;
        HudMessages.ShowTutorialTask("TUTORIAL_13");
        _portal = TutorialObject.GetObjectTransform(TutorialPlaces.MainPortal);
        if (_portal is not null)
            OffScreenIndicator.Instance.OrNone()?.AddIndicator(_portal, AbstractTutorial.LessonMark);
    }

    private void EndGuide()
    {
        if (_portal is null)
            return;
        HudMessages.HideTutorialTask();
        OffScreenIndicator.Instance.OrNone()?.RemoveIndicator(_portal);
    }
}
