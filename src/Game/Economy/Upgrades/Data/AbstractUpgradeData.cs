namespace Korvath;

/// <summary>Something in the base that money makes better. All who show it share the file.</summary>
public abstract class AbstractUpgradeData : DataAsset
{
    [RunTime] public BindableEvent onUpgradeInstalled = new();

    /// <summary>By which the save keeps it.</summary>
    public int id;

    /// <summary>The fixed camera that shows it.</summary>
    public string cutsceneTag = "";
}

/// <summary>One state of it.</summary>
public abstract class AbstractUpgradeLevelData
{
    /// <summary>In money.</summary>
    public int cost;

    public bool CanBuy => cost > 0 && PlayerDataManager.Data.Money >= cost;
}
