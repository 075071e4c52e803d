namespace Korvath;

/// <summary>Held for a while, by finger or key, it skips the film; its ring fills meanwhile, and empties twice as fast.</summary>
public class CinematicCutsceneSkipButton : Component, IPressReceiver, IReleaseReceiver
{
    [RunTime] public BindableEvent onSkipped = new();
    public AlphaGroup buttonCG;
    public float skipPressTime = 1;
    public Image skipButtonProgressBar;

    private ControlBindings _bindings = null!;
    private float _buttonPressTime;
    private bool _isPressed;
    private bool _isSkipped;

    public void ResetState()
    {
        _isPressed = _isSkipped = false;
        _buttonPressTime = 0;
        skipButtonProgressBar.FillAmount = 0;
        buttonCG.Alpha = 1;
    }

    void IPressReceiver.OnPointerPress(PointerEvent pointer) => _isPressed = true;

    void IReleaseReceiver.OnPointerRelease(PointerEvent pointer) => _isPressed = false;

    protected override void OnCreated() => _bindings = ControlBindings.Current;

    protected override void OnUpdate()
    {
        if (_isPressed || _bindings.skipFilm.IsHeld)
            Fill();
        else
        {
            _isSkipped = false;
            _buttonPressTime = Math.Max(0, _buttonPressTime - 2 * Time.RealDelta);
        }
        skipButtonProgressBar.FillAmount = skipPressTime > 0 ? _buttonPressTime / skipPressTime : 1;
    }

    private void Fill()
    {
        _buttonPressTime += Time.RealDelta;
        if (_buttonPressTime <= skipPressTime)
            return;
        _buttonPressTime = skipPressTime;
        if (_isSkipped)
            return;
        _isSkipped = true;
        buttonCG.Alpha = 0;
        onSkipped.Raise();
    }
}
