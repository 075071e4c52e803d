using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Code that a state of a machine carries. Every animator has instances of its own.</summary>
public abstract class StateBehaviour
{
    /// <summary>The fade into the state begins.</summary>
    public virtual void OnEntered(Animator animator, AnimatorState state) { }

    /// <summary>In every frame between entering and leaving.</summary>
    public virtual void OnStayed(Animator animator, AnimatorState state) { }

    /// <summary>The fade out of the state has ended, or its object is being hidden.</summary>
    public virtual void OnLeft(Animator animator, AnimatorState state) { }

    /// <summary>Another one with the same authored fields.</summary>
    internal StateBehaviour Copy()
    {
        var copy = (StateBehaviour)Activator.CreateInstance(GetType())!;
        Copier.CopyFields(this, copy, []);
        return copy;
    }
}
