namespace Korvath;

/// <summary>Marks a state in which a unit can't move. Such a state has to end by itself.</summary>
public abstract class AbstractSMB : StateBehaviour
{
    /// <summary>Off turns it round: the unit stands while the state does not play.</summary>
    public bool activeIfInsideState = true;

    public bool active { get; private set; }

    public override void OnEntered(Animator animator, AnimatorState state) => active = activeIfInsideState;

    public override void OnLeft(Animator animator, AnimatorState state) => active = !activeIfInsideState;
}

public class JumpSMB : AbstractSMB;

/// <summary>Of blows, which the brain breaks off when the target gets away.</summary>
public class MeleeAttackSMB : AbstractSMB;

public class SpecialAttackSMB : AbstractSMB;

public class ThrowAttackSMB : AbstractSMB;
