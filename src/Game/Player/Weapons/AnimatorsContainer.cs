namespace Korvath;

/// <summary>The hands and the weapon's own bones, which hear every write together.</summary>
public class AnimatorsContainer
{
    private readonly List<Animator> _animators = [];

    public void AddAnimator(Animator? animator)
    {
        if (animator.Exists())
            _animators.Add(animator);
    }

    /// <summary>As the hands have it.</summary>
    public int GetInt(string name) => _animators.Count > 0 ? _animators[0].GetInt(name) : 0;

    public void SetFloat(string name, float value)
    {
        foreach (var animator in _animators)
            animator.SetFloat(name, value);
    }

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetInteger(string name, int value) => SetFloat(name, value);

    public void SetTrigger(string name) => SetFloat(name, 1);

    public void Play(string state)
    {
        foreach (var animator in _animators)
            animator.Play(state);
    }

    public void Rebind()
    {
        foreach (var animator in _animators)
            animator.Rebind();
    }
}
