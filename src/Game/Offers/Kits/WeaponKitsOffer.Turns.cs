namespace Korvath;

// Which kits are offered in which turn.
public partial class WeaponKitsOffer
{
    private bool _anyActualWeaponKitPurchased;

    /// <summary>The rank of the kit that suits the player best.</summary>
    public int actualWeaponKitIndex => GetActualWeaponKitID();

    private static List<WeaponSetOfferCycleItem> Cycle => _playerOfferSettingsData?.weaponSetOfferMainCycle ?? [];

    private static bool IsBigSaleNow => _configManager?.IsBigSaleNow() == true;

    /// <summary>During the big sale, and for a tester, there are all kits at once.</summary>
    private static bool IsEverythingShown => IsBigSaleNow || CheatHUDWindow.IsActive && GameplayManager.gameSettings.useCheatsHUD;

    /// <summary>The kit that suits the player's level; where all are shown, the next that he doesn't have.</summary>
    public WeaponKitOfferData? GetActualWeaponKit()
    {
        var level = FindPlayersLevel();
        var rank = _playerOfferSettingsData?.weaponSetActualLocationList.Find(item => item.locationSerialNumber == level)?.type ?? WeaponSetType.Sergeant;
        var suitable = offerDataList.Find(kit => kit.setType == rank);
        if (!IsEverythingShown || suitable is { IsPurchased: false })
            return suitable;
        return offerDataList.Find(kit => kit.setType > rank && !kit.IsPurchased) ?? offerDataList.Find(static kit => !kit.IsPurchased) ?? offerDataList.LastOrDefault();
    }

    public int GetActualWeaponKitID() => (int?)GetActualWeaponKit()?.setType ?? offerDataList.Count - 1;

    /// <summary>The kits of the present turn, or of the next one. Whoever asks for the present one also learns whether some are cheaper.</summary>
    public List<WrappedWeaponKitOfferData> GetActualWeaponKitWrappedList(int stepDelta)
    {
        var kits = ChooseKits(stepDelta);
        var isAnyOwned = kits.Exists(static kit => kit.data.IsPurchased);
        if (!IsEverythingShown)
            kits.RemoveAll(static kit => kit.data.IsPurchased);
        if (stepDelta == 0)
            (_anyActualWeaponKitPurchased, sale) = (isAnyOwned, kits.Exists(static kit => kit.hasDiscount));
        return kits;
    }

    /// <summary>Some kit of the turn isn't bought yet. The list alone doesn't tell: during the big sale it has the bought ones, too.</summary>
    private bool HasKitToSell(int stepDelta) => GetActualWeaponKitWrappedList(stepDelta).Exists(static kit => !kit.data.IsPurchased);

    /// <summary>Includes the kits that the player has already.</summary>
    private List<WrappedWeaponKitOfferData> ChooseKits(int stepDelta)
    {
        if (IsEverythingShown)
            return AllKits();
        var (turn, own) = stepDelta == 0 && _playerData.ShownWeaponKitTurn.Value is > 0 and var shown
            ? (shown, _playerData.PreviousShowedWeaponKitOfferID.Value) // what has begun stays as it is, whatever the player wins, buys or watches meanwhile
            : (_playerData.WeaponKitOfferMainCyleStepId.Value + stepDelta, GetActualWeaponKitID());
        if ((Cycle.Find(step => step.stepNumber == turn) ?? Cycle.FirstOrDefault()) is not { } step || step is { hasSet01: false, hasSet02: false, hasSet03: false })
            return [];
        if (IsExtraOffer(stepDelta))
            return AllKits();

        var (first, second, third) = (RankAt(own + step.set01_Delta), RankAt(own + step.set02_Delta), RankAt(own + step.set03_Delta));
        var kits = new List<WrappedWeaponKitOfferData>();
        if (step.hasSet01)
            Add(kits, first, step.set01_Sale);
        if (step.hasSet02 && second != first)
            Add(kits, second, step.set02_Sale);
        if (step.hasSet03 && third != first && third != second)
            Add(kits, third, step.set03_Sale);
        return kits;
    }

    /// <summary>Every so many times all kits are cheaper. Whoever looks one turn ahead counts that time already:
    /// else he would expect other kits than the window shows.</summary>
    private static bool IsExtraOffer(int stepDelta)
    {
        var (count, every) = (_playerData.WeaponKitExtraOfferTriggerStepId.Value + stepDelta, Times.extraOfferTriggerStepsCount);
        return every > 0 && count >= 1 && count % every == 0;
    }

    private static int RankAt(int rank) => Math.Clamp(rank, 0, (int)WeaponSetType.General);

    private List<WrappedWeaponKitOfferData> AllKits() => offerDataList.ConvertAll(static kit => new WrappedWeaponKitOfferData(kit, hasDiscount: true));

    private void Add(List<WrappedWeaponKitOfferData> kits, int rank, bool isSale)
    {
        if (offerDataList.Find(kit => (int)kit.setType == rank) is { } kit)
            kits.Add(new WrappedWeaponKitOfferData(kit, isSale));
    }

    /// <summary>The highest that is open, or the one behind it if that is won.</summary>
    private static int FindPlayersLevel()
    {
        if (LocationManager.Instance.OrNone()?.GetLocationGroupData(LocationGroupType.Classic) is not { } group)
            return 1;
        var (last, opened) = (1, 1);
        foreach (var level in group.locationsList)
        {
            last = Math.Max(last, level.serialNumber);
            if (level.IsLevelOpened())
                opened = Math.Max(opened, level.serialNumber);
        }
        return Math.Clamp(group.IsStoryModeWaves(opened) ? opened : opened + 1, 1, last);
    }
}
