namespace Korvath;

/// <summary>Says why the player gets money in place of a prize.</summary>
public class DuplicateMark : Component
{
    public GameObject isOwned;

    /// <summary>It is a skin of the weapon in the picture that he has, not the weapon.</summary>
    public GameObject skinSign;

    /// <summary>He can't carry so many more of them: it tells how many he can carry at all.</summary>
    public Text fullText;

    /// <param name="reward">None hides it.</param>
    public void Show(RewardItemAsset? reward) =>
        Show(reward is not null, reward?.IsWeaponSkin() == true, reward?.IsGrenade() == true ? NamedWeapon.Find(reward.weaponType) : null);

    /// <param name="isShown">He gets money.</param>
    /// <param name="isSkin">For a skin.</param>
    /// <param name="grenade">Of which he can't carry so many; none for what he has.</param>
    public void Show(bool isShown, bool isSkin, WeaponItemData? grenade)
    {
        isOwned.SetActive(grenade is null);
        skinSign.SetActive(isSkin);
        fullText.GameObject.SetActive(grenade is not null);
        fullText.Content = $"{MultiLanguages.MAX} {grenade?.maxUnit}";
        GameObject.SetActive(isShown);
    }
}
