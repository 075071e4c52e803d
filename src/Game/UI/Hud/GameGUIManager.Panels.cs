namespace Korvath;

/// <summary>Panels that slide in and out. Their animators have the flag "Open" and the states "Opening" and "Closing"; windows' content binds these.</summary>
public partial class GameGUIManager
{
    public void EnablePanel(Animator? animator, bool needTurnControl)
    {
        if (animator.Exists())
        {
            animator.GameObject.SetActive(true);
            animator.SetBool("Open", true);
        }
        if (needTurnControl)
            FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(false);
    }

    /// <summary>Also without a panel, to let the player walk again.</summary>
    public void DisablePanel(Animator? animator, bool showHud)
    {
        if (animator.Exists() && animator.IsActiveAndEnabled)
        {
            animator.SetBool("Open", false);
            StartRoutine(Close(animator, showHud));
        }
        FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(true);
    }

    public IEnumerator<Wait> PlayAnimation(UIAnimation animation)
    {
        animation.Animate(this);
        yield return Wait.Seconds(animation.animationTime + 0.1f);
        if (animation.Exists())
            animation.Transform.LocalScale = Vector3.One;
    }

    private IEnumerator<Wait> Close(Animator animator, bool showHud)
    {
        while (animator.Exists() && (animator.IsInTransition() || animator.GetState().Name != "Closing"))
            yield return Wait.EndOfFrame;
        if (!animator.Exists())
            yield break;
        animator.GameObject.SetActive(false);
        ShowGUI();
        if (showHud)
            ShowHUD();
    }
}
