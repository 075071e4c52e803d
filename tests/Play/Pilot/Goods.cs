using System.Globalization;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>So many of each thing, by the names that windows give them: what the player has, or what he is promised.</summary>
public sealed class Goods
{
    private const string Money = "money";

    /// <summary>Windows name one and several of them differently.</summary>
    private static Dictionary<string, string> Kinds => new(StringComparer.OrdinalIgnoreCase)
    {
        [MultiLanguages.MONEY] = Money, [MultiLanguages.MEDKIT] = "medkits", [MultiLanguages.MEDKITS] = "medkits", [MultiLanguages.NEW_DETAIL] = "gears", [MultiLanguages.DETAILS] = "gears",
        [MultiLanguages.PORTALS] = "portals", [MultiLanguages.PORTAL_WHEEL_ITEM] = "portals", [MultiLanguages.TICKET_WHEEL_ITEM] = "tickets", [MultiLanguages.RCOIN] = "coins",
    };

    private readonly Dictionary<string, int> _counts = [];

    private static SaveData Saved => PlayerDataManager.Data;

    private static Inventory Inventory => Inventory.Instance!;

    private static IEnumerable<WeaponItemData> Weapons => Inventory.itemsDataList.weaponsDataList.items.OfType<WeaponItemData>();

    private static IEnumerable<Skin> Skins => SkinManager.Instance!.weaponSkins.SelectMany(static weapon => weapon.skins.Skip(1));

    public static Goods OfPlayer()
    {
        var has = new Goods();
        has.Add(Money, Saved.Money);
        has.Add("medkits", Saved.Items.GetItemsCount(MedkitItemData.FirstAidKit));
        has.Add("gears", Saved.Details);
        has.Add("portals", Saved.Portals);
        has.Add("tickets", Saved.RoguelikeData.Tickets);
        has.Add("coins", Saved.RoguelikeData.RCoin);
        foreach (var weapon in Weapons)
            has.Add(weapon.itemName, weapon.isThrowingWeapon ? Saved.Items.GetAllAmmoInPack(weapon.itemID) : Inventory.IsItemPurchased(weapon) ? 1 : 0);
        foreach (var skin in Skins)
            has.Add(NameOf(skin), skin.isCollected ? SizeOf(skin) : skin.collectedPiecesCount);
        foreach (var plank in Enum.GetValues<PlankItemType>())
            has.Add(OfferInfoLine.OfPlank(plank), PlankManager.Instance!.HasPlank((int)plank) ? 1 : 0);
        foreach (var level in LocationManager.Instance!.GetLocationGroupData(LocationGroupType.Classic)!.locationsList)
            has.Add(OfferInfoLine.OfLevel(level.serialNumber), level.isOpened ? 1 : 0);
        return has;
    }

    /// <summary>He has everything that one has only once, and can carry no more of the rest.</summary>
    public static void FillPockets()
    {
        foreach (var weapon in Weapons)
        {
            Inventory.AddItem(weapon);
            if (!Inventory.GetItemByShortcutID(weapon.availableShortcut).Exists())
                RewardItemAsset.ApplyWeapon(weapon); // as every giver does
            if (weapon.isThrowingWeapon)
                Inventory.AddItemCount(weapon.itemID, weapon.maxUnit);
        }
        foreach (var plank in Enum.GetValues<PlankItemType>())
            PlankManager.Instance!.BuyPlank((int)plank);
        foreach (var skin in Skins.Where(static skin => !skin.exclusive))
            Saved.Skins.SetWeaponSkinCollected(skin.weaponItemData.itemID, skin.ID, true);
        SkinManager.Instance!.UpdateSkinsData();
        Saved.Portals = Math.Max(Saved.Portals, 100);
    }

    public Goods Since(Goods before)
    {
        var gain = new Goods();
        foreach (var (name, count) in _counts)
            gain.Add(name, count - before._counts.GetValueOrDefault(name));
        return gain;
    }

    /// <summary>Takes a window at its word: "12,000", "Medkits × 3", or the name of a thing.</summary>
    /// <param name="text">What is written there.</param>
    /// <param name="addition">Beside or below it: an amount, more money, or whose skin it is.</param>
    public void Read(string text, string addition = "")
    {
        if (addition.Split('→') is [_, var refund])
        {
            Read(refund.Trim());
            return;
        }
        var words = text.Split('×', StringSplitOptions.TrimEntries);
        var count = NumberIn(words.Length > 1 ? words[1] : addition);
        if (NumberIn(words[0]) is > 0 and var money)
            Add(Money, money + NumberIn(addition));
        else if (Skins.FirstOrDefault(skin => words[0] == $"{MultiLanguages.SKIN} {Localization.Quoted(skin.name)}" && addition == $"[{skin.weaponItemData.itemName}]") is { } skin)
            ReadSkin(skin, count > 0 ? count : int.MaxValue);
        else
            Add(Kinds.GetValueOrDefault(words[0], words[0]), Math.Max(1, count));
    }

    public void Read(BattlePassRewardViewItem cell)
    {
        if (cell.skinPartsRoot.ActiveSelf)
            ReadSkin(SkinManager.Instance!.GetSkinByWeaponType(cell.currentReward!.weaponType, cell.currentReward.skinId)!, NumberIn(cell.skinPartsCountText.Content));
        else if (cell.countIconImage is { GameObject.ActiveSelf: true, SpriteName: "icon_coin" })
            Add("coins", NumberIn(cell.nameText.Content));
        else
            Read(cell.nameText.Content);
    }

    public void Add(string name, int count) => _counts[name] = _counts.GetValueOrDefault(name) + count;

    public override string ToString() => string.Join(", ", _counts.Where(static thing => thing.Value != 0).OrderBy(static thing => thing.Key, StringComparer.Ordinal).Select(static thing => $"{thing.Key} {thing.Value}"));

    private static string NameOf(Skin skin) => $"skin '{skin.name}' of {skin.weaponItemData.itemName}";

    private static int SizeOf(Skin skin) => Math.Max(1, skin.totalPiecesCount);

    /// <summary>Pieces beyond the last one bring nothing.</summary>
    private void ReadSkin(Skin skin, int pieces) => Add(NameOf(skin), Math.Min(pieces, skin.isCollected ? 0 : SizeOf(skin) - skin.collectedPiecesCount));

    private static int NumberIn(string text) => int.TryParse(text.TrimStart('+', ' ').Split(' ')[0], NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
