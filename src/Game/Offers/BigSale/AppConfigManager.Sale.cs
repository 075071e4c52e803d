namespace Korvath;

public partial class AppConfigManager
{
    /// <summary>Hour of the day at which the player is told of a sale, where he lives.</summary>
    private const int ReminderHour = 10;

    /// <summary>Until the sale's end, also while none is on.</summary>
    public int SecondsOfSale => (int)(GetConfig().GetEndDateTime() - InternetChecker.currentDateTime).TotalSeconds;

    /// <summary>In percent. What would pay the player for buying, or cost him more, counts as none.</summary>
    public int GetDiscount(AppConfigDiscountArrayType type, int itemID) =>
        GetConfig().GetDiscountItem(type, itemID).discount is > 0 and <= 100 and var discount ? discount : 0;

    public bool IsItemInSale(AppConfigDiscountArrayType type, int itemID) => GetDiscount(type, itemID) > 0;

    /// <summary>The trusted clock lies between the sale's start and end.</summary>
    public bool CanStartSale()
    {
        var sale = GetConfig();
        var now = InternetChecker.currentDateTime;
        return sale.needSale && sale.GetStartDateTime() < now && now < sale.GetEndDateTime();
    }

    public bool IsBigSaleNow() => PlayerLocalDataController.Instance.IsBigSaleStarted.Value && CanStartSale();

    /// <summary>During a sale its own window comes first, and some offers wait.</summary>
    public bool CanShowOfferWindowOnSale(OfferType type)
    {
        var baseLoads = PlayerLocalDataController.Instance.BaseLoadCountOnBigSale.Value;
        return type switch
        {
            OfferType.WeaponKit => CanStartSale() && baseLoads == 3,
            OfferType.BigSale => CanStartSale() && (baseLoads == 1 || (baseLoads > 5 && (baseLoads - 5) % 3 == 0)),
            _ => Enum.IsDefined(type) && !IsBigSaleNow(),
        };
    }

    private void CheckBigSaleStart()
    {
        var tutorial = PlayerDataManager.Data.Tutorial;
        if (AbstractDialog.all.Count == 0
            && CanStartSale()
            && tutorial.MainTutorialCompleted && tutorial.CarTutorialCompleted
            && !PlayerLocalDataController.Instance.IsBigSaleStarted.Value
            && GameplayManager.IsPlayerOnBase()
            && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true)
            BigSaleOffer.Instance.OrNone()?.ActivateOffer();
    }

    private void PlanBigSaleReminder()
    {
        if (NotificationManager.Instance is not { } notifications)
            return;
        notifications.RemoveBigSaleNotification();
        if (GetConfig().needSale)
            notifications.SendBigSaleNotification(DateTime.SpecifyKind(GetConfig().GetStartDateTime().Date.AddHours(ReminderHour), DateTimeKind.Local));
    }
}
