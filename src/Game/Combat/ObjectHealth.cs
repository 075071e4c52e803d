namespace Korvath;

/// <summary>The health of a thing that breaks.</summary>
public class ObjectHealth : Component
{
    public float health = 100;

    [OnSameElement] public Damageable damageable;

    /// <summary>It breaks after so many seconds in any case.</summary>
    public void Destroy(float time) => Destroy(GameObject, time);

    protected override void OnCreated() => damageable.OnDamageRequest.Add(SetDamage);

    private void SetDamage(DamageImpact impact)
    {
        health -= impact.damageValue;
        if (health <= 0)
            Destroy(GameObject);
    }
}
