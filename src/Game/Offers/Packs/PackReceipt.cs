namespace Korvath;

/// <summary>What the goods of a pack have become. Begin it before they are given: afterwards nobody knows what the player had and carried.</summary>
public sealed class PackReceipt
{
    private readonly List<(OfferItemAsset Item, OfferInfoLine Line, WeaponItemData? Carried)> _lines;

    public PackReceipt(List<OfferItemAsset> items) =>
        _lines = items.FindAll(static item => item.IsKnown()).ConvertAll(static item => (item, OfferInfoLine.Of(item, moneyBonus: 0), item.IsWeapon() ? CarriedInPlaceOf(item.FindWeapon()!) : null));

    public IEnumerable<OfferInfoLine> Write()
    {
        foreach (var (item, line, carried) in _lines)
            yield return item.IsWeapon() && !line.IsRefunded ? line with { Addition = TellPlace(item.FindWeapon()!, carried) } : line;
    }

    private static WeaponItemData? CarriedInPlaceOf(WeaponItemData weapon) => Inventory.Instance.OrNone()?.GetCarriedWeapon(weapon.availableShortcut);

    private static string TellPlace(WeaponItemData weapon, WeaponItemData? before) =>
        OfferInfoLine.TellPlace(isSelected: CarriedInPlaceOf(weapon) == weapon, before == weapon ? null : before);
}
