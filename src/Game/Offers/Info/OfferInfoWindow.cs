namespace Korvath;

/// <summary>Lists what is in a pack, or what a reward brings.</summary>
public class OfferInfoWindow : AbstractDialog
{
    public Rows<OfferInfoViewItem> rows;
    public Text header;

    /// <summary>Tells who owns some of it what becomes of that.</summary>
    public GameObject refundRoot;

    public Button closeButton;

    /// <param name="headerText">The pack's name.</param>
    /// <param name="items">What is in it.</param>
    /// <param name="moneyBonus">Stands beside the money in it, or by itself.</param>
    /// <param name="isBought">The player has all of it, and gets no money for that.</param>
    public void Init(string headerText, IReadOnlyList<OfferItemAsset> items, int moneyBonus, bool isBought = false)
    {
        var lines = Arrange(items, static item => item.IsWeaponSkin(), static item => RankOf(item.weaponType, item.skinId)).ConvertAll(item => OfferInfoLine.Of(item, moneyBonus, isBought));
        if (moneyBonus > 0 && !items.Any(static item => item.IsCurrency()))
            lines.Insert(0, OfferInfoLine.OfMoney(moneyBonus));
        Show(headerText, lines);
    }

    public void Init(string headerText, IReadOnlyList<RewardItemAsset> items) =>
        Show(headerText, Arrange(items, static item => item.IsWeaponSkin(), static item => RankOf(item.weaponType, item.skinId)).ConvertAll(OfferInfoLine.Of));

    /// <summary>He has one of the weapons already.</summary>
    public override void ShowSample() => StartRoutine(ShowLoaded());

    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        ShopSamples.GiveWeapon(WeaponItemType.Light_Machine_Gun);
        Init("Master set", Resources.Asset<CompleteSetOfferData>("Set_Master")?.contents ?? [], 15000);
    }

    /// <summary>Skins alone stand by their worth, anything else from its end: the finest things of a pack are written last.</summary>
    private static List<T> Arrange<T>(IReadOnlyList<T> items, Func<T, bool> isSkin, Func<T, int> rank) =>
        [.. items.All(isSkin) ? items.OrderByDescending(rank) : items.Reverse()];

    private static int RankOf(WeaponItemType weapon, int skin) =>
        SkinManager.Instance.OrNone()?.GetSkinByWeaponType(weapon, skin) is { } found ? found.grade + (found.exclusive ? 1 : 0) : 0;

    private void Show(string headerText, List<OfferInfoLine> lines)
    {
        header.Content = headerText;
        refundRoot.SetActive(lines.Exists(static line => line.IsRefunded));
        rows.Show(lines.Count, (row, place) =>
        {
            row.Show(lines[place]);
            row.SetSubView(place % 2 == 0);
        });
    }
}
