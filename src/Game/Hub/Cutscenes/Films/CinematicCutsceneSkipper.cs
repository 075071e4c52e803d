namespace Korvath;

/// <summary>Fades to black and ends the film once its button was held. It begins anew with each film, also with one that follows at once.</summary>
public class CinematicCutsceneSkipper : Component
{
    public float screenFadeTime = 1;
    public AlphaGroup screenFadeCg;
    public CinematicCutsceneSkipButton skipButton;

    /// <summary>What is reported of a skip; nothing if empty.</summary>
    public string skipEventMessage = "";

    private float _screenFadeTime;
    private bool _isSkipping;
    private bool _isFaded;

    protected override void OnEnabled()
    {
        ResetState();
        skipButton.onSkipped.Add(OnSkipped);
        CinematicCutscenePlayer.Instance.OrNone()?.onCutsceneStart.Add(ResetState);
    }

    protected override void OnDisabled()
    {
        ResetState();
        skipButton.onSkipped.Remove(OnSkipped);
        CinematicCutscenePlayer.Instance.OrNone()?.onCutsceneStart.Remove(ResetState);
    }

    protected override void OnUpdate()
    {
        if (!_isSkipping)
            return;
        _screenFadeTime += Time.RealDelta;
        screenFadeCg.Alpha = screenFadeTime > 0 ? _screenFadeTime / screenFadeTime : 1;
        if (_isFaded || _screenFadeTime <= screenFadeTime)
            return;
        _isFaded = true;
        CinematicCutscenePlayer.Instance.OrNone()?.SkipCutscene();
    }

    private void OnSkipped()
    {
        _isSkipping = true;
        if (skipEventMessage.Length > 0)
            UniversalEventManager.Instance.OrNone()?.AddEvent(skipEventMessage);
    }

    private void ResetState()
    {
        _screenFadeTime = 0;
        _isSkipping = _isFaded = false;
        skipButton.ResetState();
        screenFadeCg.Alpha = 0;
    }
}
