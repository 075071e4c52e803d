/*
 * Finds skin records by weapon and skin id together, since the same skin id may occur for several
 * weapons. Setters change the record that is found, or add one where there is something to keep,
 * and the upload follows from that. Queries for a missing record answer 0 or false.
 */
namespace Korvath;

/// <summary>The player's weapon skins. That a weapon wears only one is up to who sets them.</summary>
[Record]
public class Skins : Records.DataCollection<SkinSave>
{
    public override string PATH => "skins/data/";

    public override void Add(SkinSave value)
    {
        if (Find(value.WeaponID, value.SkinID, out var index) is { } skin)
            skin.SetSkin(index, value.Details, value.Collected, value.IsActive);
        else
            base.Add(value);
    }

    public int GetWeaponSkinCollectedDetailsCount(int weaponId, int skinId) => Find(weaponId, skinId, out _)?.Details ?? 0;

    /// <summary>
    /// Creates a record even for a count of 0, unlike the two setters for flags.
    /// </summary>
    public void SetWeaponSkinCollectedDetailsCount(int weaponId, int skinId, int count)
    {
        if (Find(weaponId, skinId, out var index) is { } skin)
            skin.SetDetails(index, count);
        else
            Add(new SkinSave(weaponId, skinId, count, false));
    }

    public bool IsWeaponSkinCollected(int weaponId, int skinId) => Find(weaponId, skinId, out _)?.Collected == true;

    public void SetWeaponSkinCollected(int weaponId, int skinId, bool collected)
    {
        if (Find(weaponId, skinId, out var index) is { } skin)
            skin.SetCollected(index, collected);
        else if (collected)
            Add(new SkinSave(weaponId, skinId, 0, true));
    }

    public bool IsWeaponSkinUsed(int weaponId, int skinId) => Find(weaponId, skinId, out _)?.IsActive == true;

    public void SetWeaponSkinUsed(int weaponId, int skinId, bool used)
    {
        // Changes this skin alone: before another one is put on, the caller has to take off the
        // old one.
        if (Find(weaponId, skinId, out var index) is { } skin)
            skin.SetActive(index, used);
        else if (used)
            Add(new SkinSave(weaponId, skinId, 0, false, true));
    }

    /// <summary>The skin that the weapon wears; 0 for its own look.</summary>
    public int GetWeaponSkinUsed(int weaponId)
    {
        // If several skins of the weapon are active, the first in the list wins.
        foreach (var skin in data)
            if (skin.WeaponID == weaponId && skin.IsActive)
                return skin.SkinID;
        return 0;
    }

    /// <summary>He has put one on.</summary>
    public bool IsAnyWorn => data.Exists(static skin => skin is { IsActive: true, SkinID: > 0 });

    /// <summary>
    /// Includes active records of skin 0, which IsAnyWorn leaves out.
    /// </summary>
    public List<SkinSave> GetWeaponsSkinUsed() => data.FindAll(skin => skin.IsActive);

    public List<int> GetWeaponSkins(int weaponId) => IDs(skin => skin.WeaponID == weaponId);

    public List<int> GetWeaponCollectedSkins(int weaponId) => IDs(skin => skin.WeaponID == weaponId && skin.Collected);

    public bool GetWeaponCollectedSkin(int weaponId, int skinId) => IsWeaponSkinCollected(weaponId, skinId);

    /// <summary>All records by weapon and skin, for whoever asks for many at once.</summary>
    public Dictionary<(int Weapon, int Skin), SkinSave> ByID()
    {
        var records = new Dictionary<(int, int), SkinSave>();
        // Keeps the first record of a pair and passes over later ones, so it agrees with Find and
        // doesn't throw on duplicates. The dictionary is new with each call, but its records are
        // those of the save.
        foreach (var skin in data)
            records.TryAdd((skin.WeaponID, skin.SkinID), skin);
        return records;
    }

    private List<int> IDs(Predicate<SkinSave> test) => data.FindAll(test).ConvertAll(skin => skin.SkinID);

    /// <summary>
    /// The index is valid only when a record is returned; otherwise it equals the list's length.
    /// </summary>
    private SkinSave? Find(int weaponId, int skinId, out int index)
    {
        for (index = 0; index < data.Count; index++)
            if (data[index].WeaponID == weaponId && data[index].SkinID == skinId)
                return data[index];
        return null;
    }
}
