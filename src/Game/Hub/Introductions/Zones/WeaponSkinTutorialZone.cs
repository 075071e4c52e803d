namespace Korvath;

/// <summary>The arsenal, when the player has completed his first skin and has never put one on: he would have to change what he likes for it.</summary>
public class WeaponSkinTutorialZone : AbstractTutorialZoneInMemory
{
    private const int FirstSkin = 1;
    private const int ItsWeapon = 7;

    public static WeaponSkinTutorialZone? Instance => SceneInstance<WeaponSkinTutorialZone>.Get();

    public static bool IsWeaponSkinTutorialReady =>
        SkinManager.Instance.OrNone() is { isLoaded: true } skins
        && skins.GetSkinByItemID(ItsWeapon, FirstSkin) is { isCollected: true, isUsed: false }
        && !PlayerDataManager.Data.Skins.IsAnyWorn
        && !_playerData.IsSkinUnlockAnimationPlayed(ItsWeapon, FirstSkin);

    public override bool IsZoneTriggered() =>
        !TutorialManager.isSecretTutorialCompleted || TutorialManager.isWeaponSkinTutorialCompleted || base.IsZoneTriggered() || !IsWeaponSkinTutorialReady;
}
