namespace Korvath;

/// <summary>The first skin is complete: the player puts it on his pistol.</summary>
public class WeaponSkinTutorial : FeatureTutorial
{
    private const int Pistol = 7;
    private const int FirstSkin = 1;
    private const string Shop = "WeaponShopWindow";
    private const string Skins = "SkinShopWindow";

    protected override string StageEvent => "Tutorial_WeaponSkin";

    /// <summary>He may close windows: then he is led to them again.</summary>
    protected override int StageWithoutTarget => stage switch
    {
        2 => 1,
        3 => 2,
        _ => stage,
    };

    public override string GetStageEventName() => "WeaponSkin";

    public override bool OnProcessState()
    {
        if (base.OnProcessState())
            return true;
        PlayerDataManager.Save();
        return false;
    }

    public override void Finish()
    {
        base.Finish();
        WeaponShopWindow.Instance.OrNone()?.UpdateScrollRect();
    }

    protected override void MarkAsCompleted() => Saved.WeaponSkinTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        1 => UIManager.IsActiveWindow(Shop),
        2 => UIManager.IsActiveWindow(Skins),
        3 => SkinManager.Instance.OrNone()?.GetSkinByItemID(Pistol, FirstSkin) is { isUsed: true },
        4 => !UIManager.IsActiveWindow(Skins),
        5 => !UIManager.IsActiveWindow(Shop),
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                Prepare();
                return PointAt(ElementIds.ShopButton) && Hold();
            case 2 when !UIManager.IsActiveWindow(Shop):
                BeginStage(1);
                return false;
            case 2:
                return PointInWindow(ElementIds.ShopSkinsButton);
            case 3:
                MarkAsCompleted();
                return PointInWindow(ElementIds.SelectSkinButton) && ReportAsQuestion(3);
            case 4:
                return PointInWindow(ElementIds.CloseSkinShopButton) && ReportAsQuestion(4);
            case 5:
                return PointInWindow(ElementIds.CloseShopButton) && ReportAsQuestion(5);
            default:
                return End();
        }
    }

    /// <summary>The pistol is in his hands, and nothing is missing of its skin.</summary>
    private static void Prepare()
    {
        if (Inventory.Instance.OrNone()?.GetItemDataByItemID(Pistol) is WeaponItemData pistol)
            RewardItemAsset.ApplyWeapon(pistol);
        if (SkinManager.Instance.OrNone() is { } skins && skins.GetDetailCountToCompleteSkinByItemID(Pistol, FirstSkin) is > 0 and var missing)
            skins.AddCollectDetailByItemID(Pistol, FirstSkin, missing);
        SkinShopWindow.tutorialSkinID = FirstSkin;
    }
}
