namespace Korvath;

/// <summary>Offers one pack until it is bought or its time is over. It never rests and comes again.</summary>
public abstract class AbstractPackOffer : AbstractOffer
{
    /// <summary>Under it the start of its time is kept.</summary>
    protected abstract string TimerKey { get; }

    protected abstract AbstractOfferData? Pack { get; }

    /// <summary>On its button, in percent.</summary>
    protected abstract int ShownDiscount { get; }

    public bool IsTimerActive() => offerTimer is { timerSeconds: > 0 };

    public void OnOfferTimerEnded() => OnOfferCompleted();

    public override void DeactivateOffer() => OnOfferCompleted();

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        ShowOnButton(begins: true);
    }

    /// <summary>Gives what was paid while the offer wasn't there, and what has been lost since.</summary>
    public abstract void CheckPendingRewards();

    protected void StopTimer()
    {
        if (IsTimerActive())
            offerTimer!.ClearTimer();
    }

    protected override void OnStarted() => StartRoutine(BeginWhenReady());

    private IEnumerator<Wait> BeginWhenReady()
    {
        yield return Wait.Until(CanGiveGoods);
        offerTimer = new OfferTimer(TimerKey, "", OnOfferTimerEnded, null);
        if (IsOfferActive())
            ShowOnButton(begins: false);
        CheckPendingRewards();
    }

    private void ShowOnButton(bool begins)
    {
        if (Pack is not { } pack)
            return;
        var view = offerButtonView;
        var isOver = false;
        if (pack.hasTimer && offerTimer is { } timer)
        {
            isOver = !begins && !(timer.IsTimerActivated && OfferTimer.SecondsLeft(TimerKey, pack.timerSeconds) > 0); // its end has cleared the timer
            if (begins || timer.IsTimerActivated)
                timer.SetTimer(pack.timerSeconds, reset: begins);
            view?.SetAction(OnOfferTimerEnded);
        }
        view?.SetDiscount(ShownDiscount);
        if (!isOver) // its last second would only tease him
            view?.SetOffer(this);
    }
}
