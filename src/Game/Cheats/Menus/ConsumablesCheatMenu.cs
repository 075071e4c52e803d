namespace Korvath;

/// <summary>Money, gears, tickets and whatever else is spent.</summary>
public class ConsumablesCheatMenu : AbstractCheatMenu
{
    public Button addMoney;
    public Button addDetail;
    public Button addPortal;
    public Button addRCoin;
    public Button addTicket;
    public Button addMedkit;
    public Button addAmmo;

    private static SaveData Data => PlayerDataManager.Data;

    private static AbstractWeapon? WeaponInHand => WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone();

    /// <summary>Ammunition shows only where it can run out.</summary>
    public override void UpdateView() =>
        addAmmo.GameObject.SetActive(WeaponInHand is { weaponData: { isMeleeWeapon: false } data } && !data.IsInfiniteAmmo());

    protected override void OnCreated()
    {
        addMoney.Clicked.Add(static () => Data.Money += 100_000);
        addDetail.Clicked.Add(static () => Data.Details += 10);
        addPortal.Clicked.Add(static () => Data.Portals += 10);
        addRCoin.Clicked.Add(static () => Data.RoguelikeData.RCoin += 10_000);
        addTicket.Clicked.Add(static () => Data.RoguelikeData.Tickets += 10);
        addMedkit.Clicked.Add(static () => Data.Items.AddItemsCount(MedkitItemData.FirstAidKit, 10));
        addAmmo.Clicked.Add(AddMagazine);
    }

    private static void AddMagazine()
    {
        if (WeaponInHand is not { weaponData.isMeleeWeapon: false } weapon)
            return;
        weapon.currentAmmoInPack += weapon.weaponData.maxAmmoInMag;
        weapon.InitAmmo();
    }
}
