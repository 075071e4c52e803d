/*
 * Holds the state of one skin for one weapon; the pair of weapon and skin id is its key and has no
 * setters. Changes are uploaded under the list place that the caller passes in.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>One skin of one weapon: its collected parts, whether it is owned and worn.</summary>
[Record]
public class SkinSave : CollectionRecord
{
    private int weaponID;
    private int skinID;
    private int details;
    private bool collected;
    private bool isActive;

    public SkinSave() { }

    public SkinSave(int weaponID, int skinID, int details, bool collected, bool isActive = false)
    {
        this.weaponID = weaponID;
        this.skinID = skinID;
        this.details = details;
        this.collected = collected;
        this.isActive = isActive;
    }

    public override string PATH => "skins/data/";

    public int WeaponID => weaponID;
    public int SkinID => skinID;
    public int Details => details;
    public bool Collected => collected;
    public bool IsActive => isActive;

    /// <summary>
    /// Replaces all three values with a single upload, even when nothing differs. The single
    /// setters below upload only on a change.
    /// </summary>
    public void SetSkin(int index, int details, bool collected, bool isActive)
    {
        this.details = details;
        this.collected = collected;
        this.isActive = isActive;
        Upload(index);
    }

    public void SetDetails(int index, int value) => Set(ref details, value, index);

    public void SetCollected(int index, bool value) => Set(ref collected, value, index);

    public void SetActive(int index, bool value) => Set(ref isActive, value, index);
}
