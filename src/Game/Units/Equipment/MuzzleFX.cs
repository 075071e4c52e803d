namespace Korvath;

/// <summary>The flash of a unit's gun.</summary>
public class MuzzleFX : Component
{
    [Optional] public GameObject? particleChild;

    /// <summary>A flash that still shows begins anew.</summary>
    public virtual void Show()
    {
        particleChild.OrNone()?.SetActive(false);
        particleChild.OrNone()?.SetActive(true);
    }

    protected override void OnEnabled() => particleChild.OrNone()?.SetActive(false);
}
