namespace Korvath;

/// <summary>A place on the ladder of the pass.</summary>
public readonly record struct BattlePassPlace(int Level, int Experience);

/// <summary>How far the bar of one level fills.</summary>
public readonly record struct BattlePassRun(int Level, int From, int To, int Capacity);

// What the levels ask for, and where experience leads.
public partial class BattlePassManager
{
    public int GetMaxLevel() => config.items.Count == 0 ? 0 : config.items.Max(static item => item.level);

    public bool IsMaxLevel() => Saved.Level >= GetMaxLevel();

    /// <summary>0 for a level that doesn't exist.</summary>
    public int GetExperienceCapacity(int level) => GetExperienceCapacity(level, out var capacity) ? capacity : 0;

    public bool GetExperienceCapacity(int level, out int capacity)
    {
        capacity = Find(level)?.experienceCapacity ?? 0;
        return Find(level) is not null;
    }

    /// <summary>Beyond the ends of the ladder the nearest.</summary>
    public BattlePassItemData? GetLevelData(int level) => Find(Math.Clamp(level, 0, GetMaxLevel()));

    public BattlePassItemData? GetCurrentLevelData() => GetLevelData(Saved.Level);

    /// <summary>How full the bar of a level is.</summary>
    public float GetShare(BattlePassPlace place) => GetExperienceCapacity(place.Level) is > 0 and var capacity ? Math.Clamp((float)place.Experience / capacity, 0, 1) : 0;

    /// <summary>Where an amount leads from a place, bar by bar. Levels without a bar are passed over, and the last one's stays full.</summary>
    public BattlePassPlace Climb(BattlePassPlace from, int amount, List<BattlePassRun>? runs = null)
    {
        var last = GetMaxLevel();
        var (level, shown) = from;
        var rest = shown + amount;
        while (level < last)
        {
            var capacity = GetExperienceCapacity(level);
            if (capacity > 0)
                runs?.Add(new BattlePassRun(level, shown, Math.Min(rest, capacity), capacity));
            if (rest < capacity)
                return new BattlePassPlace(level, rest);
            (level, rest, shown) = (level + 1, rest - Math.Max(0, capacity), 0);
            if (rest == 0 && GetExperienceCapacity(level) > 0)
                break;
        }
        return level < last ? new BattlePassPlace(level, 0) : Top;
    }

    private BattlePassPlace Top => new(GetMaxLevel(), GetExperienceCapacity(GetMaxLevel()));

    /// <summary>The player's place by his record, moved to the nearest one that the ladder has.</summary>
    private BattlePassPlace Present
    {
        get
        {
            var level = Math.Clamp(Saved.Level, 0, GetMaxLevel());
            return new BattlePassPlace(level, Math.Clamp(Saved.Experience, 0, GetExperienceCapacity(level)));
        }
        set => (Saved.Level, Saved.Experience) = value;
    }

    private BattlePassItemData? Find(int level)
    {
        foreach (var item in config.items)
            if (item.level == level)
                return item;
        return null;
    }
}
