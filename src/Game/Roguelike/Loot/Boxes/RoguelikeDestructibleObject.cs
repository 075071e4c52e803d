using Engine.Physics;

namespace Korvath;

/// <summary>Something to break: what was in it flies out.</summary>
public class RoguelikeDestructibleObject : AbstractLootbox
{
    private const float RubbleTime = 10;

    public float hp = 1;
    public GameObject defaultObject;
    public GameObject brokenObject;
    [OnSameElement] public Damageable damageable;
    [OnSameElement] public Collider col;

    private bool isDestroyed;

    protected override void OnCreated()
    {
        damageable.OnDamageRequest.Add(ApplyDamage);
        defaultObject.SetActive(true);
        brokenObject.SetActive(false);
    }

    private void ApplyDamage(DamageImpact impact)
    {
        if (isDestroyed || !_isInitialized)
            return;
        if (!impact.isBonus && WeaponOf(impact.attacker) is { category: not WeaponItemCategory.Other, weaponClass: WeaponItemClass.Firearm or WeaponItemClass.Minigun or WeaponItemClass.Shotgun })
            AimScreenView.Instance.OrNone()?.OnDamage(impact.headshot);
        hp -= impact.damageValue;
        if (hp <= 0)
            Break();
    }

    private void Break()
    {
        isDestroyed = true;
        Destroy(col);
        defaultObject.SetActive(false);
        brokenObject.SetActive(true);
        StartRoutine(Give(RoguelikeManager.DestructibleLootData, RoguelikeManager.Abilities.GetBonus<QualityLootIncreasedGroupPumping>(), 0));
        Destroy(GameObject, RubbleTime);
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: Destructible.Open");
    }

    private static WeaponItemData? WeaponOf(GameObject? attacker) => attacker.OrNone()?.GetComponentAbove<WeaponSlot>()?.currentWeapon.OrNone()?.weaponData;
}
