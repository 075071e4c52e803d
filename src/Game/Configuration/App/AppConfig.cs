namespace Korvath;

/// <summary>What the file servers say about advertisements and sales; the names are those of the file.</summary>
public class AppConfig
{
    public bool alwaysLoopBigSaleJingle;

    /// <summary>The section that this game reads.</summary>
    public ConfigItem androidConfig;

    /// <summary>The same for another platform.</summary>
    public ConfigItem iosConfig;

    /// <summary>Every shop, offer and advertisement depends on the section and its dates.</summary>
    public bool IsComplete => androidConfig is { saleStartDate.IsDate: true, saleEndDate.IsDate: true };
}

public class ConfigItem
{
    public bool needAds;
    public bool tutorialAds;
    public bool needSale;
    public DateItem saleStartDate = new();
    public DateItem saleEndDate = new();
    public List<DiscountItem> arsenalDiscountArray = [];
    public List<DiscountItem> bankDiscountArray = [];
    public List<DiscountItem> completeSetDiscountArray = [];
    public List<DiscountItem> weaponSkinPackDiscountArray = [];

    public DateTime GetStartDateTime() => saleStartDate.FindBefore(GetEndDateTime());

    /// <summary>Of the present sale or the next one.</summary>
    public DateTime GetEndDateTime() => saleEndDate.FindAfter(InternetChecker.currentDateTime);

    /// <summary>The first entry of an item; without one, an empty entry.</summary>
    public DiscountItem GetDiscountItem(AppConfigDiscountArrayType type, int itemID)
    {
        var table = type switch
        {
            AppConfigDiscountArrayType.Arsenal => arsenalDiscountArray,
            AppConfigDiscountArrayType.Bank => bankDiscountArray,
            AppConfigDiscountArrayType.CompletePacks => completeSetDiscountArray,
            AppConfigDiscountArrayType.WeaponSkinPacks => weaponSkinPackDiscountArray,
            _ => null,
        };
        return table?.Find(item => item?.id == itemID) ?? new DiscountItem();
    }
}

/// <summary>A moment in universal time; what is left out counts as the earliest. A month without a year comes each year.</summary>
public class DateItem
{
    public int year;
    public int month;
    public int day;
    public int hour;
    public int minute;

    private int Year => Math.Max(1970, year);
    private int Month => Math.Max(1, month);
    private int Day => Math.Max(1, day);

    public bool IsDate => Year <= 9999 && Month <= 12 && Day <= DateTime.DaysInMonth(Year, Month) && hour is >= 0 and < 24 && minute is >= 0 and < 60;

    public static DateItem Of(DateTime moment) => new() { year = moment.Year, month = moment.Month, day = moment.Day, hour = moment.Hour, minute = moment.Minute };

    private bool IsYearly => year == 0 && month > 0;

    /// <summary>The first one after a moment, if it comes each year.</summary>
    public DateTime FindAfter(DateTime moment) => IsYearly && In(moment.Year) <= moment ? In(moment.Year + 1) : Find(moment);

    /// <summary>The last one before a moment, if it comes each year.</summary>
    public DateTime FindBefore(DateTime moment) => IsYearly && In(moment.Year) >= moment ? In(moment.Year - 1) : Find(moment);

    private DateTime Find(DateTime moment) => In(IsYearly ? moment.Year : Year);

    private DateTime In(int year) => new(year, Month, Day, hour, minute, 0, DateTimeKind.Utc);
}

public class DiscountItem
{
    public int id;

    /// <summary>In percent.</summary>
    public int discount;
}

public enum AppConfigDiscountArrayType
{
    Arsenal = 1,
    Bank = 2,
    CompletePacks = 3,
    WeaponSkinPacks = 4,
}
