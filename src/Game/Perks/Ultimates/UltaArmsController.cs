namespace Korvath;

/// <summary>Shows other arms in place of those that hold the weapon, until they have done what they came for.</summary>
public class UltaArmsController : Component
{
    [RunTime] public BindableEvent onActionComplete = new();

    [Optional] public CutsceneArms? reactorArms;

    public static UltaArmsController? Instance => SceneInstance<UltaArmsController>.Get();

    private static PlayerWeaponHandsView? Hands => PlayerWeaponHandsView.Instance.OrNone();

    public void PlayAnimation()
    {
        Hands?.Hide();
        if (!reactorArms.Exists())
            return;
        reactorArms.onHit.Add(OnActionComplete);
        reactorArms.UseItem();
    }

    public void OnActionComplete()
    {
        reactorArms.OrNone()?.onHit.Remove(OnActionComplete);
        onActionComplete.Raise();
    }

    public void ShowWeapons()
    {
        reactorArms.OrNone()?.onHit.Remove(OnActionComplete);
        reactorArms.OrNone()?.StopUseItem();
        Hands?.Show();
    }
}
