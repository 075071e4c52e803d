using Engine.Rendering;

namespace Korvath;

/// <summary>Whoever looks into a flashbang sees white, then double, and hears a whistle.</summary>
public class FlashbangEffectScript : Component
{
    private const float FullBlur = 0.92f;

    public float effectTimer = 10;

    /// <summary>How fast the white and the blur fade, a second.</summary>
    public float alphaTransitionMultiplier = 0.15f;
    public float blurTransitionMultiplier = 0.05f;

    public MotionBlurEffect effectCamera;
    public SoundReference flashbangAudio;

    [RunTime] public bool isBlinded;
    [RunTime] public bool routineStarted;
    [RunTime] public float imageAlphaValue;
    [RunTime] public float motionBlurValue;

    private static AlphaGroup? flashbangImage => FlashScreenView.Instance.OrNone()?.group;

    protected override void OnStarted() => Show();

    protected override void OnUpdate()
    {
        if (isBlinded && !routineStarted)
            StartRoutine(IEFlash());
        if (imageAlphaValue <= 0 && motionBlurValue <= 0)
            return;
        Show();
        motionBlurValue = Math.Max(0, motionBlurValue - blurTransitionMultiplier * Time.Delta);
        imageAlphaValue = Math.Max(0, imageAlphaValue - alphaTransitionMultiplier * Time.Delta);
    }

    private void Show()
    {
        effectCamera.Strength = motionBlurValue;
        flashbangImage?.Alpha = imageAlphaValue;
    }

    private IEnumerator<Wait> IEFlash()
    {
        routineStarted = true;
        Sounds.Play(flashbangAudio);
        (motionBlurValue, imageAlphaValue) = (FullBlur, 1);
        effectCamera.Enabled = true;
        yield return Wait.Seconds(effectTimer);
        isBlinded = routineStarted = false;
        effectCamera.Enabled = false;
    }
}
