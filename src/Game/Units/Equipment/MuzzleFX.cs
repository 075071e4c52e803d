namespace Korvath;

/// <summary>The flash of a unit's gun.</summary>
public class MuzzleFX : Component
{
    [Optional] public GameObject? particleChild;
    [Optional, OnSameElement] public MuzzleLight? muzzleLight;

    /// <summary>A flash that still shows begins anew.</summary>
    public virtual void Show()
    {
        particleChild.OrNone()?.SetActive(false);
        particleChild.OrNone()?.SetActive(true);
        muzzleLight.OrNone()?.Flare();
    }

    protected override void OnEnabled() => particleChild.OrNone()?.SetActive(false);
}
