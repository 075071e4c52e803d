using System.Globalization;

namespace Korvath;

/// <summary>A pack of money. The free one grows with the levels that are open to the player, and tells so what money is worth to him.</summary>
public partial class InAppMoneyData : InAppAbstractData
{
    private const int LeastMoney = 100;
    private const int HighestLevel = 14;

    /// <summary>A level of the story that doesn't count where only the player's record can be asked.</summary>
    private const int SkippedLevel = 9;

    public int moneyCount;

    /// <summary>More of it the first time.</summary>
    public int moneyBonusCount;

    /// <summary>Where the server may put other words than <see cref="InAppAbstractData.profitLabelText"/>.</summary>
    public string profitLabelRemoteConfigKey = "";

    /// <summary>What a free pack holds from which level on, by rising level.</summary>
    public List<WaveMoneyItem> adMoneyForOpenLocation = [];

    public int GetMoneyForAds()
    {
        var level = LastOpenedLevel();
        return adMoneyForOpenLocation.FindLast(step => step.location <= level)?.vipMoney ?? LeastMoney;
    }

    /// <summary>As it is written on the pack, without any sale.</summary>
    public int GetMoneyCountForTitle() => isAdvertisementPurchase ? GetMoneyForAds() : moneyCount;

    /// <summary>A free pack can't get cheaper, so the big sale puts more into it.</summary>
    public bool IsMultiplied => isAdvertisementPurchase && AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true;

    /// <summary>What a sale does for it: "X2" or "-50%", empty without one.</summary>
    public string SaleText => IsMultiplied ? string.Create(CultureInfo.InvariantCulture, $"×{GameplayManager.gameSettings.bigSaleAdMoneyMultiplier}")
        : IsCheaper ? $"-{saleDiscountPercent}%"
        : "";

    /// <summary>What it brings now.</summary>
    public int GetMoneyCount() => IsMultiplied
        ? (int)(GetMoneyForAds() * GameplayManager.gameSettings.bigSaleAdMoneyMultiplier)
        : GetMoneyCountForTitle();

    /// <summary>What a purchase would bring now.</summary>
    public int GetMoneyCountWithBonus() => GetMoneyCount() + (IsFirstPurchase ? moneyBonusCount : 0);

    /// <summary>How much of that isn't written on the pack.</summary>
    public int Bonus => GetMoneyCountWithBonus() - GetMoneyCountForTitle();

    public override string Title => GetTitle(0);

    /// <param name="more">What an offer adds.</param>
    public string GetTitle(int more) => $"{AppUtilities.FormatMoneyToString(GetMoneyCountWithBonus() + more)} {MultiLanguages.MONEY}";

    /// <summary>How much more one gets for each dollar than from the smallest pack, or whatever else speaks for it.</summary>
    public string GetProfitText()
    {
        if (profitLabelRemoteConfigKey.Length > 0 && RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_String(profitLabelRemoteConfigKey) is { Length: > 0 } served)
            return served;
        if (profitType == InappProfitType.Percent)
            return $"{MultiLanguages.PROFIT} {profitPercent}%";
        return isUpperText ? Localization.Capitals(profitLabelText) : profitLabelText;
    }

    protected override string KindForStatistics => "MoneyPacks";

    protected override string NameForStatistics => $"MoneyPack{id}";

    protected override void Report(bool asOffer)
    {
        base.Report(asOffer);
        if (asOffer || UniversalEventManager.Instance is not { } events)
            return;
        events.LogCloudEvent("MoneyPacks_Buy", "ID", $"{id}");
        events.LogCloudEvent("MoneyPacks_Buy");
    }

    protected override void OnAdvertisementPurchase() => Add(GetMoneyCount());

    protected override void OnMoneyPurchase()
    {
        Add(GetMoneyCountWithBonus());
        PlayerLocalDataController.Instance.LastPurchasedMoneyPackId.Value = id;
    }

    /// <summary>In a camp of a run he pays from a purse of its own, which gets the money, too.</summary>
    private static void Add(int money)
    {
        PlayerDataManager.Data.Money += money;
        if (RoguelikeManager.IsRoguelikeNow && RoguelikeManager.CurrentLocationIsBase)
            PlayerLocalDataController.Instance.SharedPlayerMoneyTemp.Value += money;
    }

    /// <summary>Outside the game scene nobody knows the levels, so the last answer is kept.</summary>
    private static int LastOpenedLevel()
    {
        if (LocationManager.Instance.OrNone() is { } levels)
            return levels.KeepLastOpenedLevel();
        var kept = PlayerLocalDataController.Instance.LastLevelsOpen;
        return kept.IsValueStored()
            ? kept.Value
            : Enumerable.Range(0, HighestLevel + 1).LastOrDefault(static level => level != SkippedLevel && PlayerDataManager.Data.Locations.IsLevelOpened(LocationGroupType.Classic, level));
    }

    public class WaveMoneyItem
    {
        public int location;
        public int vipMoney;
    }
}
