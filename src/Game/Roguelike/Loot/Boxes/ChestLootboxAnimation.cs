using Engine.Rendering;

namespace Korvath;

/// <summary>How a chest opens: the lock turns, the lid strains, then it flies open. All within a second, while he who has paid still looks.</summary>
public class ChestLootboxAnimation : Component
{
    private const float LockTime = 0.3f;
    private const float LiftTime = 0.25f;
    private const float LiftHeight = 0.12f;
    private const float FallTime = 0.06f;
    private const float OpenTime = 0.3f;
    private const float OpenAngle = -90;
    private const float FadeTime = 1;

    /// <summary>Turns about the hinges.</summary>
    public Transform capJointObject;
    public Transform capObject;
    public Transform lockObject;
    public GameObject lockFx;
    public GameObject mainFX;

    /// <summary>Shine out of it until all is out.</summary>
    public Light glow;
    public SpriteRenderer halo;
    public ParticleSystem sparks;

    public SoundEmitter unlockSound;
    public SoundEmitter coverLiftSound;
    public SoundEmitter coverOpenSound;

    public void Animate() => StartRoutine(IEAnimate());

    /// <summary>Nothing is left in it.</summary>
    public void Fade()
    {
        var (strength, colour) = (glow.Strength, halo.Colour);
        sparks.Emits = false;
        Tween.Value(glow.GameObject, 1, 0, FadeTime, share =>
        {
            glow.Strength = strength * share;
            halo.Colour = colour with { W = colour.W * share };
        });
    }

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
    }

    private void Lift(float height) => capObject.LocalPosition = new Vector3(0, height, 0);
}
