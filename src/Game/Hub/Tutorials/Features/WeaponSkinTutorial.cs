namespace Korvath;

/// <summary>The first skin is complete: the player puts it on his pistol.</summary>
public class WeaponSkinTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int OpenArsenal = 1;
        public const int ShowSkins = 2;
        public const int UseSkin = 3;
        public const int LeaveSkins = 4;
        public const int LeaveArsenal = 5;
    }

    private const int Pistol = 7;
    public const int FirstSkin = 1;
    private const string Shop = "WeaponShopWindow";
    private const string Skins = "SkinShopWindow";

    /// <summary>What the pistol replaces when it gets its skin, if that was stronger.</summary>
    private WeaponItemData? _putAway;

    protected override string StageEvent => "Tutorial_WeaponSkin";

    /// <summary>He may close windows: then he is led to them again.</summary>
    protected override int StageWithoutTarget => stage switch
    {
        Stage.ShowSkins => Stage.OpenArsenal,
        Stage.UseSkin => Stage.ShowSkins,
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

    public override bool NextStage(int fromStage)
    {
        if (!base.NextStage(fromStage))
            return false;
        if (fromStage == Stage.OpenArsenal)
            PreparePistol();
        else if (fromStage == Stage.LeaveSkins)
        {
            GiveBack(); // so that the arsenal shows him what he will carry
            WeaponShopWindow.Instance.OrNone()?.UpdateScrollRect();
        }
        return true;
    }

    public override void Cancel()
    {
        base.Cancel();
        GiveBack();
    }

    public override void Finish()
    {
        base.Finish();
        GiveBack();
        WeaponShopWindow.Instance.OrNone()?.UpdateScrollRect();
    }

    protected override void MarkAsCompleted() => Saved.WeaponSkinTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        Stage.OpenArsenal => UIManager.IsActiveWindow(Shop),
        Stage.ShowSkins => UIManager.IsActiveWindow(Skins),
        Stage.UseSkin => SkinManager.Instance.OrNone()?.GetSkinByItemID(Pistol, FirstSkin) is { isUsed: true },
        Stage.LeaveSkins => !UIManager.IsActiveWindow(Skins),
        Stage.LeaveArsenal => !UIManager.IsActiveWindow(Shop) || WeaponShopWindow.selectedItemID != Pistol,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.OpenArsenal:
                CompleteSkin();
                return PointAt(ElementIds.ShopButton) && Hold();
            case Stage.ShowSkins when !UIManager.IsActiveWindow(Shop):
                BeginStage(Stage.OpenArsenal);
                return false;
            case Stage.ShowSkins:
                return PointInWindow(ElementIds.ShopSkinsButton);
            case Stage.UseSkin:
                MarkAsCompleted();
                return PointInWindow(ElementIds.SelectSkinButton) && ReportAsQuestion(3);
            case Stage.LeaveSkins:
                return PointInWindow(ElementIds.CloseSkinShopButton) && ReportAsQuestion(4);
            case Stage.LeaveArsenal:
                return PointInWindow(ElementIds.CloseShopButton, isFree: true) && ReportAsQuestion(5); // he may have come to buy something
            default:
                return End();
        }
    }

    /// <summary>Who has reset his progress may have no pistol yet.</summary>
    private void PreparePistol()
    {
        if (Inventory.Instance is not { } owned || owned.GetItemDataByItemID(Pistol) is not WeaponItemData pistol)
            return;
        owned.AddItem(pistol);
        if (CarriedInPlaceOf(pistol) is not { } carried)
            RewardItemAsset.ApplyWeapon(pistol);
        else if (carried.power > pistol.power)
            _putAway = carried;
    }

    /// <summary>Nothing is missing of the pistol's skin.</summary>
    private static void CompleteSkin()
    {
        if (SkinManager.Instance.OrNone() is { } skins && skins.GetDetailCountToCompleteSkinByItemID(Pistol, FirstSkin) is > 0 and var missing)
            skins.AddCollectDetailByItemID(Pistol, FirstSkin, missing);
    }

    /// <summary>Whoever has taken another weapon in hand meanwhile keeps that.</summary>
    private void GiveBack()
    {
        if (_putAway is { } better && CarriedInPlaceOf(better)?.itemID == Pistol)
        {
            RewardItemAsset.ApplyWeapon(better);
            WeaponShopWindow.Instance.OrNone()?.UpdateView();
        }
        _putAway = null;
    }

    private static WeaponItemData? CarriedInPlaceOf(WeaponItemData weapon) =>
        Inventory.Instance.OrNone()?.GetItemByShortcutID(weapon.availableShortcut).OrNone()?.itemData as WeaponItemData;
}
