namespace Korvath;

/// <summary>Skin trouble, at irregular times.</summary>
public class GiantChickenAcneSplash : Component
{
    /// <summary>The longest pause in seconds.</summary>
    public float splashPeriod = 2;

    [OnSameElement] public Animator _animator;

    private float _elapsedTime;
    private float _splashInterval;

    public void SetSplashInterval() => _splashInterval = Chance.Range(0f, 1f) * splashPeriod;

    protected override void OnStarted() => SetSplashInterval();

    protected override void OnUpdate()
    {
        _elapsedTime += Time.Delta;
        if (_elapsedTime < _splashInterval)
            return;
        _elapsedTime = 0;
        SetSplashInterval();
        _animator.SetTrigger("Splash");
    }
}
