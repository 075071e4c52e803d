namespace Korvath;

/// <summary>Lets a machine play, or switches a flag of it.</summary>
public class AnimatorAction : AbstractAction
{
    public Animator animator;
    public bool useActionParam;
    public string actionParamName = "";

    /// <summary>It is busy while the machine plays one of these states.</summary>
    public bool needActionStateCheck;
    public List<string> actionStateNames = [];

    public override void DoAction()
    {
        animator.Enabled = true;
        Switch(true);
    }

    public override void StopAction() => Switch(false);

    public override bool CanDoAction() => !needActionStateCheck || !actionStateNames.Contains(animator.GetState().Name);

    private void Switch(bool on)
    {
        if (useActionParam)
            animator.SetBool(actionParamName, on);
    }
}
