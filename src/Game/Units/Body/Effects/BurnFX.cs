using Engine.Rendering;

namespace Korvath;

/// <summary>Fire on a body.</summary>
public class BurnFX : AbstractFX
{
    public GameObject fireObject;

    private readonly List<ParticleSystem> _flames = [];

    public override void ShowEffect(float speedMultiplier)
    {
        fireObject.SetActive(true);
        foreach (var flames in _flames)
            flames.Play();
    }

    /// <summary>The last flames burn out.</summary>
    public override void HideEffect()
    {
        foreach (var flames in _flames)
            flames.Stop();
    }

    public override void ShowFadeEffect() { }

    protected override void OnEnabled()
    {
        _flames.Clear();
        fireObject.GetComponentsBelow(_flames, withHidden: true);
        fireObject.SetActive(false);
        if (!GameplayManager.Abilities.Contains<FireBulletBonus>())
            return;
        foreach (var flames in _flames)
            flames.Loops = true;
    }
}
