namespace Korvath;

/// <summary>Runs for a while, rests, and may come again.</summary>
public abstract class AbstractRecurringOffer : AbstractOffer
{
    /// <summary>Under them the starts of its time and of its rest are kept.</summary>
    protected abstract string TimerKey { get; }
    protected abstract string CulldownKey { get; }

    /// <summary>It has begun to rest, and nothing has started it again since.</summary>
    protected bool IsResting => !IsTimerActive() && IsCulldownActive();

    public bool IsTimerActive() => offerTimer is { timerSeconds: > 0 };

    public bool IsCulldownActive() => offerTimer is { culldownSeconds: > 0 };

    public bool IsOfferActivated() => IsTimerActive() && !IsCulldownActive();

    public int GetTimerSeconds() => (int)(offerTimer?.timerSeconds ?? -1);

    public override bool IsOfferActive() => IsTimerActive();

    public override void DeactivateOffer() => OnOfferCompleted();

    public override void OnOfferCompleted()
    {
        CloseWindow();
        offerTimer?.SetCulldown(GetCulldownTime(), reset: true, GetOfferTime());
    }

    /// <summary>Both in seconds.</summary>
    protected abstract int GetOfferTime();
    protected abstract int GetCulldownTime();

    /// <summary>Starts the offer's time. A rest that still runs is ended first, since its end would end the offer, too.</summary>
    protected void Run(int seconds)
    {
        offerTimer?.ClearCulldown();
        offerTimer?.SetTimer(seconds, reset: true);
    }

    /// <summary>Goes on with what the last start has left of its time or of its rest.</summary>
    protected void ResumeTimer()
    {
        offerTimer = new OfferTimer(TimerKey, CulldownKey, OnOfferTimerEnded, OnOfferCulldownEnded);
        if (offerTimer.IsTimerActivated)
            offerTimer.SetTimer(GetOfferTime(), reset: false);
        else if (offerTimer.IsCulldownActivated)
            offerTimer.SetCulldown(GetCulldownTime(), reset: false, GetOfferTime());
        offerButtonView?.SetAction(OnOfferTimerEnded);
    }

    protected virtual void OnOfferTimerEnded() => OnOfferCompleted();

    protected virtual void OnOfferCulldownEnded()
    {
        offerTimer!.ClearCulldown();
        offerTimer.ClearTimer();
    }
}
