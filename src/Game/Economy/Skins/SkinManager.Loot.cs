namespace Korvath;

// The one skin whose pieces can be found in the level.
public partial class SkinManager
{
    private const float Certain = 100;

    /// <summary>Handed out first, in this order. The last one stands in when all are complete.</summary>
    [Optional] public ItemLootGroupData? hardcodedSkins;

    private WeaponLootSkin _generatedWeaponLootSkin = new(0, 0, 0);

    /// <summary>Chooses the skin for the next level; ends when it is chosen.</summary>
    public Routine GenerateWeaponLootSkin()
    {
        LootZone.ResetSecretOnLocationOpened();
        return StartRoutine(ChooseLootSkin());
    }

    public WeaponLootSkin GetGeneratedWeaponLootSkin() => _generatedWeaponLootSkin;

    public Skin? GetGeneratedWeaponLootSkin_AsSkin() => GetSkinByID(_generatedWeaponLootSkin.weaponIndex, _generatedWeaponLootSkin.skinID);

    /// <summary>What the skin still lacks beside the pieces found in this level.</summary>
    private int MissingPieces => GetDetailCountToCompleteSkin(_generatedWeaponLootSkin.weaponIndex, _generatedWeaponLootSkin.skinID)
        - (GameplayManager.Instance.OrNone()?.levelResultData.battleSkinCollected ?? 0);

    /// <summary>How many may still be laid out: he will take those that lie about, too.</summary>
    public int GetPiecesToFind() => Math.Max(0, MissingPieces - GameObject.FindAll<WeaponLoot>().Count);

    /// <summary>What was found in this level completes it.</summary>
    public bool IsGeneratedSkinCompleted() => MissingPieces <= 0;

    public bool CanSpawnGeneratedWeaponLootSkin() => _generatedWeaponLootSkin.skinID > 0 && GetPiecesToFind() > 0;

    public bool IsAllHardcodedSkinsCollected() => HardcodedSkins().All(skin =>
        skin.isCollected || skin == GetGeneratedWeaponLootSkin_AsSkin() && IsGeneratedSkinCompleted());

    /// <summary>Some secret or boss has pieces of it. The others come as gifts, and with what was redeemed in a run.</summary>
    public bool IsFoundInLevels(Skin skin) => HardcodedSkins().Contains(skin) || SecretsManager.Instance.OrNone()?.secretLootDataList
        .Exists(secret => secret.skinLootGroup?.items.Exists(item => item.weaponType == skin.weaponItemData.type && item.skinId == skin.ID) == true) != false;

    /// <summary>It comes whole, and no pack holds it: who wins a contest gets it.</summary>
    public static bool IsPrize(Skin skin) =>
        skin.exclusive && !Resources.AllAssets<AbstractOfferData>().Any(pack => pack.HasSkin(skin.weaponItemData.type, skin.ID));

    private IEnumerator<Wait> ChooseLootSkin()
    {
        if (!isLoaded)
            yield return Wait.Until(() => isLoaded);
        if (hardcodedSkins is null)
            Log.Error("ERROR! Hardcoded skins is null", this);
        var skins = HardcodedSkins();
        _generatedWeaponLootSkin = skins.Find(static skin => !skin.isCollected) is { } next ? Piece(next, Certain)
            : GetLootSkinBasedOnChance() ?? (skins.Count > 0 ? Piece(skins[^1], Certain) : new WeaponLootSkin(0, 0, Certain));
    }

    private WeaponLootSkin Piece(Skin skin, float chance) => new(GetWeaponIndex(skin.weaponItemData.itemID), skin.ID, chance);

    /// <summary>One of those that the first secret room names and that aren't complete, by weight.</summary>
    private WeaponLootSkin? GetLootSkinBasedOnChance()
    {
        var candidates = (LootZone.all.Find(static zone => zone.Exists())?.secretData?.skinLootGroup?.items ?? [])
            .Select(item => (Skin: GetSkinByWeaponType(item.weaponType, item.skinId), item.chance))
            .Where(static item => item.Skin is { isCollected: false }).ToList();
        var drawn = Chance.Range(0, candidates.Sum(static item => item.chance));
        foreach (var (skin, chance) in candidates)
            if ((drawn -= chance) <= 0)
                return Piece(skin!, chance);
        return candidates.Count == 0 ? null : Piece(candidates[^1].Skin!, candidates[^1].chance);
    }

    private List<Skin> HardcodedSkins() =>
        [.. (hardcodedSkins?.items ?? []).Select(item => GetSkinByWeaponType(item.weaponType, item.skinId)).OfType<Skin>()];

    /// <summary>A skin by its weapon's index, and how likely its pieces are.</summary>
    public sealed record WeaponLootSkin(int weaponIndex, int skinID, float chance);
}
