namespace Korvath;

/// <summary>Changes a whole number of the machine each time its state has played through, such as the cartridges still to insert.</summary>
public class ChangeParameter : StateBehaviour
{
    public string ParameterName = "NeedInsert";
    public int ChangedValue = -1;

    public override void OnLeft(Animator animator, AnimatorState state)
    {
        if (state.NormalisedTime >= 1)
            animator.SetInt(ParameterName, animator.GetInt(ParameterName) + ChangedValue);
    }
}
