using Engine.Input;

namespace Korvath;

// What has opened or was done since the last visit is shown card by card.
public partial class LevelMapWindow
{
    private const float ScrollPause = 0.4f;
    private const float CutscenePause = 0.5f;

    /// <summary>Seconds for which the last news of a group stands there.</summary>
    private const float ReadingTime = 0.8f;

    private Routine? _unlockLocationCor;

    /// <summary>He has pressed something meanwhile: he wants to go on.</summary>
    private bool _isHurried;

    /// <summary>The player has begun to do something here, so the page isn't turned under his hand. To confirm means the level where he goes on.</summary>
    private bool _isBusyHere;

    /// <summary>The player confirms, by key or button.</summary>
    private bool IsConfirming => ControlBindings.Current.confirm.WasPressed
        || Keys.WasPressed(Key.MouseLeft) && enterButton.button.Rect.Contains(Mouse.Position)
        || Fingers.HaveTouched && enterButton.button.Rect.Contains(Fingers.All[^1].Position);

    protected override void OnUpdate()
    {
        if (!IsShowingNews || !(Keys.WasAnyPressed || Fingers.HaveTouched))
            return;
        _isHurried = true;
        _isBusyHere |= !IsConfirming && WindowKeys.Listening is { IsNew: false };
    }

    private void CheckUnlockLocation()
    {
        StopRoutine(_unlockLocationCor);
        _unlockLocationCor = StartRoutine(IECheckUnlockLocation());
    }

    /// <summary>In the end the map stands where the player goes on. Once it has shown him that, it stays: what has opened in another group waits there.</summary>
    private IEnumerator<Wait> IECheckUnlockLocation()
    {
        var hasShownSomething = false;
        // Only the last win is news: with all of a week one by one he would wait for half a minute
        foreach (var done in currentItems.Where(static card => card.NeedsCompleteAnimation).SkipLast(1).ToArray())
            done.ShowComplete();
        while (true)
        {
            while (AbstractCutsceneController.isCutsceneNow)
                yield return Wait.RealSeconds(CutscenePause);
            if (currentItems.FirstOrDefault(static card => card.NeedsUnlockAnimation || card.NeedsCompleteAnimation) is not { } card)
                break;
            if (!hasShownSomething)
                ChooseNextLevel();
            hasShownSomething = true;
            HoldCards(true);
            var hasOpened = card.NeedsUnlockAnimation; // in the middle it opens by itself
            if (_selectedItem != card)
            {
                yield return Pause(ScrollPause);
                scrollRectSnap.GoToElement(card.rectTransform, false);
                yield return Pause(ScrollPause);
            }
            if (_isHurried)
                card.ShowAtOnce();
            else
                yield return hasOpened ? card.PlayUnlockAnimation() : card.PlayCompleteAnimation();
        }
        var isAway = !_hasTurned && _shown != startLocationGroupType;
        var isBesideHisLevel = !isAway && hasShownSomething && _selectedItem.OrNone()?.locationContainer.serialNumber - 1 != scrollRectSnap.startElementId;
        if (isAway || isBesideHisLevel)
        {
            HoldCards(true);
            yield return Pause(ReadingTime);
        }
        if (isBesideHisLevel)
        {
            scrollRectSnap.GoToElement(scrollRectSnap.startElementId, false);
            yield return Pause(ScrollPause);
        }
        HoldCards(false); // he may enter at once what has just opened
        if (isAway && !_isBusyHere)
            LeadOn();
    }

    private Wait Pause(float seconds)
    {
        var end = Time.RealNow + seconds;
        return Wait.Until(() => _isHurried || Time.RealNow >= end);
    }

    /// <summary>Blocks the cards, and shows that the button below hears no press either.</summary>
    private void HoldCards(bool on)
    {
        blocker.SetActive(on);
        if (_selectedItem.Exists())
            UpdateEnterButton(_selectedItem.locationContainer, _selectedItem.locationContainer is { canLoadScene: true } level && level.IsLevelOpened());
    }

    /// <summary>The map opens with the first level that isn't won, until the player enters another one.</summary>
    private void ChooseNextLevel()
    {
        var next = currentItems.FirstOrDefault(static card => card.locationContainer.IsLevelOpened() && !card.locationContainer.IsCurrentLevelPassed());
        if (Levels is not { } levels)
            return;
        if (!next.Exists())
        {
            if (!_hasTurned)
                TurnToWhatIsLeft();
            return;
        }
        scrollRectSnap.startElementId = next.locationContainer.serialNumber - 1;
        PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(levels.currentLocationGroupType, scrollRectSnap.startElementId);
    }
}
