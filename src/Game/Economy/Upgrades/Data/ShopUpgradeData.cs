using Korvath.Records;

namespace Korvath;

/// <summary>The shops that grow; the numbers are stored.</summary>
public enum ShopCategoryType
{
    Arsenal = 0,
    Workshop = 1,
}

/// <summary>The levels to which a shop can be raised, one after another. What it sells may need one of them.</summary>
public class ShopUpgradeData : AbstractUpgradeData
{
    public ShopCategoryType type;

    /// <summary>From level 1 on, none left out.</summary>
    public List<ShopUpgradeLevelData> levelsData = [];

    private static Shops Saved => PlayerDataManager.Data.Shops;

    public bool IsUpgradeInstalled => Saved.IsUpgradeInstalled(id);

    /// <summary>What counts for the shop's goods: a level that is bought and not installed isn't reached yet.</summary>
    public int CurrentLevel => IsUpgradeInstalled ? GetUnlockedLevel() : Math.Max(0, GetUnlockedLevel() - 1);

    public ShopUpgradeLevelData? currentLevelData => GetLevelData(CurrentLevel);

    /// <summary>It doesn't sell this yet.</summary>
    public bool IsTooSmallFor(AbstractItemData item) => item.hasShopLevelLock && CurrentLevel < item.shopLevelLock;

    /// <summary>None at the top.</summary>
    public ShopUpgradeLevelData? nextLevelData => GetLevelData(CurrentLevel + 1);

    public int GetLevelsNumber() => levelsData.Count;

    /// <summary>The highest level that the player has paid for. One that the game no longer has counts as the last it has.</summary>
    public int GetUnlockedLevel() => Math.Clamp(Saved.GetLevel(id), 0, levelsData.Count);

    public ShopUpgradeLevelData? GetLevelData(int level) => levelsData.Find(data => data.level == level);

    /// <summary>The next level is the player's, but not yet installed. Its price is the caller's matter.</summary>
    public void UnlockNextLevel() => SaveLevel(GetUnlockedLevel() + 1, isInstalled: false);

    /// <summary>Installs what the player has paid for.</summary>
    public void ShowNextLevel()
    {
        SaveLevel(GetUnlockedLevel(), isInstalled: true);
        onUpgradeInstalled.Raise();
    }

    private void SaveLevel(int level, bool isInstalled)
    {
        Saved.Add(new ShopSave(id, level, isInstalled));
        PlayerDataManager.Save();
    }
}

public class ShopUpgradeLevelData : AbstractUpgradeLevelData
{
    /// <summary>The level that it brings.</summary>
    public int level;
}
