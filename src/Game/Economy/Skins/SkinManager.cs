namespace Korvath;

/// <summary>Knows every weapon's skins with their collected pieces. It mirrors the save: each change goes there first.</summary>
public partial class SkinManager : Component
{
    private readonly List<WeaponSkinItem> _weaponSkins = [];

    /// <summary>The states of all skins have been read.</summary>
    public static event Action? OnLoaded;

    public static SkinManager? Instance => SceneInstance<SkinManager>.Get();

    /// <summary>Weapons can be built: the states of all skins are known.</summary>
    public static bool IsLoaded => Instance is { } manager ? manager.isLoaded : Inventory.Instance.OrNone()?.isLoaded == true;

    public bool isLoaded { get; private set; }

    /// <summary>In the order of the weapons; a place in it is a weapon's index.</summary>
    public IReadOnlyList<WeaponSkinItem> weaponSkins => _weaponSkins;

    private static Skins Saved => PlayerDataManager.Data.Skins;

    /// <summary>The skin that the player chose for a weapon; the first one if he chose none or it is gone.</summary>
    public static SkinDataItem GetDataInUse(WeaponItemData weapon)
    {
        var used = Saved.GetWeaponSkinUsed(weapon.itemID);
        foreach (var skin in weapon.skins)
            if (skin.ID == used)
                return skin;
        return weapon.skins[0];
    }

    /// <summary>The power of a weapon in the skin that it wears.</summary>
    public static int PowerOf(WeaponItemData weapon) =>
        (int)(weapon.power * (weapon.skins.Count > 0 ? GetDataInUse(weapon).damageMultiplicator : 1));

    /// <summary>Compares the power that the arsenal shows, in which a weapon's perks count, too.</summary>
    public static bool IsStronger(WeaponItemData weapon, WeaponItemData other)
    {
        return Shown(weapon) > Shown(other);

        static int Shown(WeaponItemData weapon) => weapon.skins.Count > 0 ? WeaponShopViewItem.GetPower(weapon, GetDataInUse(weapon)) : weapon.power;
    }

    /// <summary>0 for a weapon that isn't there.</summary>
    public int GetWeaponIndex(int itemID) => Math.Max(0, _weaponSkins.FindLastIndex(item => item.weaponData.itemID == itemID));

    public Skin? GetSkinByID(int weaponIndex, int skinID) =>
        weaponIndex >= 0 && weaponIndex < _weaponSkins.Count ? _weaponSkins[weaponIndex].skins.Find(skin => skin.ID == skinID) : null;

    public Skin? GetSkinByItemID(int itemID, int skinID) => GetSkinByID(GetWeaponIndex(itemID), skinID);

    public Skin? GetSkinByWeaponType(WeaponItemType weaponType, int skinId) =>
        _weaponSkins.Find(item => item.weaponData.type == weaponType)?.skins.Find(skin => skin.ID == skinId);

    public IReadOnlyList<Skin> GetSkinsByItemID(int itemID) =>
        _weaponSkins.FindLast(item => item.weaponData.itemID == itemID)?.skins ?? [];

    public int GetSkinsCountByItemID(int itemID) => GetSkinsByItemID(itemID).Count;

    public bool IsUsingSkinNow(int itemID) => GetSkinIsUsingNow(itemID) is { ID: not 0 };

    public Skin? GetSkinIsUsingNow(int itemID)
    {
        var skins = GetSkinsByItemID(itemID);
        return skins.Skip(1).FirstOrDefault(static skin => skin.isUsed) ?? skins.FirstOrDefault();
    }

    public bool IsSkinCollected(int weaponIndex, int skinID) => GetSkinByID(weaponIndex, skinID)?.isCollected == true;

    public bool CheckSkinCollectedByItemID(int itemID, int skinID) => IsSkinCollected(GetWeaponIndex(itemID), skinID);

    public bool IsSkinInUse(int itemID, int skinID) => Find(GetWeaponIndex(itemID), skinID)?.isUsed == true;

    public int GetDetailCountToCompleteSkin(int weaponIndex, int skinID) =>
        Find(weaponIndex, skinID) is { } skin ? Math.Max(0, skin.totalPiecesCount - skin.collectedPiecesCount) : 0;

    public int GetDetailCountToCompleteSkinByItemID(int itemID, int skinID) => GetDetailCountToCompleteSkin(GetWeaponIndex(itemID), skinID);

    public int GetCollectedWeaponSkinPartsCount() => PlayerLocalDataController.Instance.TotalCollectedWeaponSkinPartsCount.Value;

    public void AddCollectedWeaponSkinPartsCount(int count) => PlayerLocalDataController.Instance.TotalCollectedWeaponSkinPartsCount.Value += count;

    protected override void OnStarted() => StartRoutine(Load());

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Until(static () => Inventory.Instance is { isLoaded: true });
        foreach (var weapon in Inventory.Instance!.itemsDataList.GetAll().OfType<WeaponItemData>())
            _weaponSkins.Add(new WeaponSkinItem(weapon));
        UpdateSkinsData();
        OnLoaded?.Invoke();
    }

    /// <summary>A missing skin is a fault of data or caller.</summary>
    private Skin? Find(int weaponIndex, int skinID)
    {
        var skin = GetSkinByID(weaponIndex, skinID);
        if (skin is null)
            Log.Error($"SKIN MANAGER: weapon={weaponIndex}, skin={skinID} is NULL", this);
        return skin;
    }

    public class WeaponSkinItem(WeaponItemData weapon)
    {
        public WeaponItemData weaponData => weapon;

        /// <summary>The first is the weapon's own look. Hidden ones are left out.</summary>
        public List<Skin> skins { get; } = weapon.skins.FindAll(static skin => !skin.hidden).ConvertAll(skin => new Skin(weapon, skin));
    }
}
