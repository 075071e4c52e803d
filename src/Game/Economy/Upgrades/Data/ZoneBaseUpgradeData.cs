using Korvath.Records;

namespace Korvath;

/// <summary>The zones of the base that can be furnished; the numbers are stored.</summary>
public enum ZoneBaseCategoryType
{
    Portals = 0,
    Recreation = 1,
    Garage = 2,
    Training = 3,
    Private = 4,
}

/// <summary>In what style; the numbers are stored.</summary>
public enum ZoneStyleCategoryType
{
    Default = 0,
    Modern = 1,
    Military = 2,
    Fantasy = 3,
}

/// <summary>The styles in which a zone of the base can be furnished. A style is bought once and can be put up again at any time.</summary>
public class ZoneBaseUpgradeData : AbstractUpgradeData
{
    /// <summary>Another style is shown.</summary>
    [RunTime] public BindableEvent onStateChanged = new();

    /// <summary>What the zone shows: a style that the player looks at, else the installed one.</summary>
    [RunTime] public ZoneBaseUpgradeLevelData? currentLevelData;

    /// <summary>What the zone goes back to.</summary>
    [RunTime] public ZoneBaseUpgradeLevelData? installedLevelData;

    public ZoneBaseCategoryType type;

    /// <summary>One entry for each style.</summary>
    public List<ZoneBaseUpgradeLevelData> levelsData = [];

    private static BaseParts Saved => PlayerDataManager.Data.BaseParts;

    public ZoneBaseUpgradeLevelData? GetUpgradeData(ZoneStyleCategoryType style) => levelsData.Find(data => data.type == style);

    /// <summary>A style that the game no longer has counts as the last it has.</summary>
    public ZoneStyleCategoryType GetInstalledUpgrade()
    {
        var stored = (ZoneStyleCategoryType)Saved.GetInstalledUpgrade(id);
        return GetUpgradeData(stored) is null && levelsData.Count > 0 ? levelsData[^1].type : stored;
    }

    public bool IsUpgradePurchased(ZoneStyleCategoryType style) => GetUpgradeData(style) is { cost: < 1 } || Saved.GetPurchased(id, (int)style);

    /// <summary>Notes it in the record. The price, and saving, are the caller's matter.</summary>
    public void BuyUpgrade(ZoneStyleCategoryType style) => Saved.AddPurchased(id, (int)style);

    public void InstallUpgrade(ZoneStyleCategoryType style)
    {
        Saved.Add(new BasePartSave(id, (int)style));
        onUpgradeInstalled.Raise();
    }

    public void OnStateChanged() => onStateChanged.Raise();
}

public class ZoneBaseUpgradeLevelData : AbstractUpgradeLevelData
{
    public ZoneStyleCategoryType type;
}
