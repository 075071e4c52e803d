using Engine.Rendering;

namespace Korvath;

/// <summary>How a chest opens: the lock turns, the lid trembles, then it flies open.</summary>
public class ChestLootboxAnimation : Component
{
    private const float LockTime = 1;
    private const float LiftTime = 0.9f;
    private const float LiftHeight = 0.12f;
    private const float FallTime = 0.1f;
    private const float OpenTime = 0.3f;
    private const float OpenAngle = -90;
    private const float FadeTime = 1;

    /// <summary>Turns about the hinges.</summary>
    public Transform capJointObject;
    public Transform capObject;
    public Transform lockObject;
    public GameObject lockFx;
    public GameObject mainFX;

    /// <summary>Shines out of it, and fades when all is out.</summary>
    public Light glow;
    public SoundEmitter unlockSound;
    public SoundEmitter coverLiftSound;
    public SoundEmitter coverOpenSound;

    public void Animate() => StartRoutine(IEAnimate());

    private IEnumerator<Wait> IEAnimate()
    {
        unlockSound.Play();
        Tween.Value(lockObject.GameObject, 0, -180, LockTime, angle => lockObject.LocalAngles = new Vector3(0, 0, angle)).Ease(EasingType.easeInOutSine);
        yield return Wait.Seconds(LockTime);
        lockFx.SetActive(true);
        lockObject.GameObject.SetActive(false);
        coverLiftSound.Play();
        Tween.Value(capObject.GameObject, 0, LiftHeight, LiftTime, Lift).Ease(EasingType.easeInOutSine);
        yield return Wait.Seconds(LiftTime);
        Tween.Value(capObject.GameObject, LiftHeight, 0, FallTime, Lift);
        yield return Wait.Seconds(FallTime);
        mainFX.SetActive(true);
        coverOpenSound.Play();
        Tween.Value(capJointObject.GameObject, 0, OpenAngle, OpenTime, angle => capJointObject.LocalAngles = new Vector3(angle, 0, 0)).Ease(EasingType.easeOutBounce);
        yield return Wait.Seconds(OpenTime + 1);
        var strength = glow.Strength;
        Tween.Value(glow.GameObject, strength, 0, FadeTime, value => glow.Strength = value).Delay(FadeTime);
    }

    private void Lift(float height) => capObject.LocalPosition = new Vector3(0, height, 0);
}
