namespace Korvath;

/// <summary>The flash of a unit's gun.</summary>
public class MuzzleFX : Component
{
    [Optional] public GameObject? particleChild;

    public virtual void Show()
    {
        if (particleChild.Exists())
            StartRoutine(IEShow());
    }

    protected override void OnEnabled() => particleChild.OrNone()?.SetActive(false);

    /// <summary>Off for a frame, so that a flash that still shows begins anew.</summary>
    protected virtual IEnumerator<Wait> IEShow()
    {
        particleChild!.SetActive(false);
        yield return Wait.Frame;
        particleChild.OrNone()?.SetActive(true);
    }
}
