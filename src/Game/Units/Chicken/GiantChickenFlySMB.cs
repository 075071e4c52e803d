using Engine.Rendering;

namespace GiantChicken;

/// <summary>Of the state in which the chicken flies: it breathes fire for a part of it.</summary>
public class GiantChickenFlySMB : StateBehaviour
{
    /// <summary>Shares of the state.</summary>
    public float startFireAt;
    public float stopFireAt;

    private ParticleSystem? _particleSystem;

    public override void OnEntered(Animator animator, AnimatorState state) => _particleSystem = animator.GetComponentBelow<ParticleSystem>();

    public override void OnStayed(Animator animator, AnimatorState state)
    {
        if (!_particleSystem.Exists())
            return;
        if (state.NormalisedTime >= stopFireAt)
            _particleSystem.Stop();
        else if (state.NormalisedTime >= startFireAt && !_particleSystem.IsEmitting)
            _particleSystem.Play();
    }

    /// <summary>Anger may cut the flight short.</summary>
    public override void OnLeft(Animator animator, AnimatorState state) => _particleSystem.OrNone()?.Stop();
}
