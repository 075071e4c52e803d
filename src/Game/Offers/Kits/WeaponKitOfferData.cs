namespace Korvath;

/// <summary>Two weapons and supplies for players of one rank. Sold once.</summary>
public class WeaponKitOfferData : AbstractOfferData
{
    public WeaponSetType setType;

    public override string Title => $"{MultiLanguages.SET} {Localization.Quoted(RankName)}";

    public string RankName => Localization.Instance.GetTextByKey($"SET_{(int)setType}") ?? "";

    public bool IsPurchased => PlayerLocalDataController.Instance.IsWeaponKitPurchased((int)setType);
}

/// <summary>A kit as it is offered now.</summary>
public readonly record struct WrappedWeaponKitOfferData(WeaponKitOfferData data, bool hasDiscount);
