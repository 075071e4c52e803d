namespace GiantChicken;

/// <summary>Of the state in which the chicken presses: one egg leaves in each pass.</summary>
public class GiantChickenEggShootSMB : StateBehaviour
{
    /// <summary>The share of the state after which it does.</summary>
    public float shootAt;

    private bool _hasShot;
    private GiantChickenEggShootingManager? _shootingManager;

    public override void OnEntered(Animator animator, AnimatorState state) =>
        _shootingManager = animator.GetComponentBelow<GiantChickenEggShootingManager>();

    public override void OnStayed(Animator animator, AnimatorState state)
    {
        if (_hasShot || state.NormalisedTime < shootAt)
            return;
        _hasShot = true;
        _shootingManager.OrNone()?.Shoot();
    }

    public override void OnLeft(Animator animator, AnimatorState state) => _hasShot = false;
}
