namespace Korvath;

/// <summary>A piece of the skin that the level drops.</summary>
public class WeaponLoot : AbstractLoot
{
    protected override void OnTriggerAction()
    {
        AddSkinCollect();
        _gameManager?.AddBattleSkin();
        _gameManager?.SaveLoot();
    }

    /// <summary>Tells what the piece belongs to, unless that is complete already.</summary>
    private static void AddSkinCollect()
    {
        TutorialManager.Instance.OrNone()?.NextStage<SecretTutorial>(SecretTutorial.Stage.Piece);
        if (SkinManager.Instance.OrNone() is { } skins && skins.GetGeneratedWeaponLootSkin_AsSkin() is { } skin && !skins.IsGeneratedSkinCompleted())
            HudMessages.ShowSkinNotification(1, $"× {skin.weaponItemData.itemName} {Localization.Quoted(skin.name)}", skin.grade);
    }
}
