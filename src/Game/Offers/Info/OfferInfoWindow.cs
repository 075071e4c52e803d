namespace Korvath;

/// <summary>Lists what is in a pack, or what a reward brings.</summary>
public class OfferInfoWindow : AbstractDialog
{
    public Rows<OfferInfoViewItem> rows;
    public Text header;

    /// <summary>Tells who owns some of it what becomes of that.</summary>
    public GameObject refundRoot;

    public Button closeButton;

    public void Init(string headerText, IReadOnlyList<OfferItemAsset> items, int moneyBonus)
    {
        header.Content = headerText;
        Show(Arrange(items, static item => item.IsWeaponSkin(), static item => RankOf(item.weaponType, item.skinId)),
            (row, item) => row.Show(OfferInfoLine.Of(item, moneyBonus)));
        refundRoot.SetActive(items.Any(static item => item.IsPaidBack()));
    }

    public void Init(string headerText, IReadOnlyList<RewardItemAsset> items)
    {
        header.Content = headerText;
        Show(Arrange(items, static item => item.IsWeaponSkin(), static item => RankOf(item.weaponType, item.skinId)),
            static (row, item) => row.Show(OfferInfoLine.Of(item)));
    }

    public override void ShowSample()
    {
        Init("Master set", Resources.Asset<CompleteSetOfferData>("Set_Master")?.contents ?? [], 15000);
        refundRoot.SetActive(true);
    }

    /// <summary>Skins alone stand by their worth, anything else from its end: the finest things of a pack are written last.</summary>
    private static T[] Arrange<T>(IReadOnlyList<T> items, Func<T, bool> isSkin, Func<T, int> rank) =>
        [.. items.All(isSkin) ? items.OrderByDescending(rank) : items.Reverse()];

    private static int RankOf(WeaponItemType weapon, int skin) =>
        SkinManager.Instance.OrNone()?.GetSkinByWeaponType(weapon, skin) is { } found ? found.grade + (found.exclusive ? 1 : 0) : 0;

    private void Show<T>(T[] items, Action<OfferInfoViewItem, T> fill) => rows.Show(items.Length, (row, place) =>
    {
        fill(row, items[place]);
        row.SetSubView(place % 2 == 0);
    });
}
