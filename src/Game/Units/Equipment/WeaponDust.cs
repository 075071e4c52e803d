using Engine.Rendering;

namespace UniUnit;

/// <summary>What a weapon stirs up while it is in use, and only then: state controllers would run as long as their unit does.</summary>
public class WeaponDust : Component
{
    public List<ParticleSystem> particles = [];

    [OnSameElement] public Weapon weapon;

    protected override void OnCreated()
    {
        weapon.onUse.Add(Begin);
        weapon.onStopUse.Add(End);
        End();
    }

    private void Begin() => Switch(true);

    private void End() => Switch(false);

    private void Switch(bool isOn)
    {
        foreach (var system in particles)
            system.Emits = isOn;
    }
}
