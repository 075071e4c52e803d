namespace Korvath;

/// <summary>A set that also answers for weapons: questions with a weapon's id go to that weapon's perks alone,
/// those without count the weapon in hand in, but for <see cref="AbstractAbilities.BonusIsActive{T}()"/>.</summary>
public abstract class ActiveAbilities : AbstractAbilities
{
    private static readonly AbstractAbilities None = new();

    private AbstractAbilities InHand =>
        WeaponItemsManager.Instance.OrNone()?.GetCurrentWeaponItem()?.itemData is { } weapon ? Of(weapon.itemID) : None;

    public override bool Contains(AbstractBonus bonus) => base.Contains(bonus) || InHand.Contains(bonus);

    public override T? GetBonus<T>() where T : class => base.GetBonus<T>() ?? InHand.GetBonus<T>();

    public override T? GetBonus<T>(int weaponID) where T : class => Of(weaponID).GetBonus<T>();

    public override int GetParameter<T>() => base.GetParameter<T>() + InHand.GetParameter<T>();

    public override int GetParameter<T>(int parameter) => base.GetParameter<T>(parameter) + InHand.GetParameter<T>(parameter);

    public override int GetParameterWeapon<T>(int idWeapon) => Of(idWeapon).GetParameter<T>();

    public override ReadOnlySpan<AbstractBonus> GetWeaponBonuses(int weaponID) => Of(weaponID).GetWeaponBonuses(weaponID);

    /// <summary>The perks of a weapon, if it has any.</summary>
    protected abstract AbstractAbilities? FindWeapon(int weaponID);

    private AbstractAbilities Of(int weaponID) => FindWeapon(weaponID) ?? None;
}
