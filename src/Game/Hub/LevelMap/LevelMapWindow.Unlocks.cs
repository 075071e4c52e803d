namespace Korvath;

// What has opened or was done since the last visit is shown card by card.
public partial class LevelMapWindow
{
    private const float ScrollPause = 0.4f;
    private const float CutscenePause = 0.5f;

    private Routine? _unlockLocationCor;

    private void CheckUnlockLocation()
    {
        StopRoutine(_unlockLocationCor);
        _unlockLocationCor = StartRoutine(IECheckUnlockLocation());
    }

    /// <summary>With all news of this group shown, another group may have some.</summary>
    private IEnumerator<Wait> IECheckUnlockLocation()
    {
        var hasShownSomething = false;
        while (true)
        {
            while (AbstractCutsceneController.isCutsceneNow)
                yield return Wait.RealSeconds(CutscenePause);
            if (currentItems.FirstOrDefault(static card => card.NeedsUnlockAnimation || card.NeedsCompleteAnimation) is not { } card)
                break;
            hasShownSomething = true;
            blocker.SetActive(true);
            if (_selectedItem != card)
            {
                yield return Wait.RealSeconds(ScrollPause);
                scrollRectSnap.GoToElement(card.rectTransform, false);
                yield return Wait.RealSeconds(ScrollPause);
            }
            yield return card.NeedsUnlockAnimation ? card.PlayUnlockAnimation() : card.PlayCompleteAnimation();
            blocker.SetActive(false);
        }
        if (hasShownSomething)
            UpdateLocationGroup();
    }
}
