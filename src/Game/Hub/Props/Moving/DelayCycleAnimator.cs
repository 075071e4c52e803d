namespace Korvath;

/// <summary>Spare: the states of a machine follow each other by themselves. Plays a state of its machine again and again, with a pause between.</summary>
public class DelayCycleAnimator : Component
{
    [OnSameElement] public Animator animator;
    public string animatorStateName = "";

    /// <summary>The pause in seconds.</summary>
    public float delay;

    private float _timer;

    protected override void OnUpdate()
    {
        _timer -= Time.Delta;
        if (_timer >= 0)
            return;
        _timer = delay + animator.Clips.Where(clip => clip.Name == animatorStateName).Select(static clip => clip.Length).LastOrDefault();
        animator.Rebind();
        animator.Play(animatorStateName);
    }

    protected override void OnDisabled() => _timer = 0;
}
