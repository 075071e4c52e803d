/*
 * Finds a level's record by group and serial number and lets the record change and upload itself.
 * Setters for opening and animations create a missing record, while those for waves do nothing
 * without one. Levels of all groups share one list, so a level's place among its group differs
 * from its place in the list, and uploads need the latter. Two further values belong to no level
 * and are changed under paths of their own.
 */
namespace Korvath;

/// <summary>The player's progress level by level. A level is known by its group and its serial number there.</summary>
[Record]
public class Locations : Records.DataCollection<LocationSave>
{
    private int globalWave = 1;
    private int freeModeWavesCombo;

    public override string PATH => "locations/data/";

    public int GlobalWave { get => globalWave; set => PlayerDataManager.Data.Change(ref globalWave, value, "locations/globalWave"); }

    public int FreeModeWavesCombo { get => freeModeWavesCombo; set => PlayerDataManager.Data.Change(ref freeModeWavesCombo, value, "locations/freeModeWavesCombo"); }

    public bool IsLevelOpened(LocationGroupType group, int serial) => Find(group, serial, out _)?.Opened == true;

    /// <summary>Asks the first level of this number in any group.</summary>
    public bool IsLevelOpened(int serial) => data.Find(level => level.SerialNumber == serial)?.Opened == true;

    /// <summary>
    /// Creates a record for a closed level too, so it then counts among the group's levels with
    /// each wave at 1.
    /// </summary>
    public void SetLevelOpened(LocationGroupType group, int serial, bool opened)
    {
        if (Find(group, serial, out var index) is { } level)
            level.SetOpened(index, opened);
        else
            Add(new LocationSave(serial, group, opened));
    }

    public bool IsLevelUnlockAnimationPlayed(LocationGroupType group, int serial) => Find(group, serial, out _)?.UnlockPlayed == true;

    public void SetLevelUnlockAnimationPlayed(LocationGroupType group, int serial, bool played)
    {
        // A level whose animation has played must be open, so a missing record is created as
        // opened. An existing one keeps its opened flag.
        if (Find(group, serial, out var index) is { } level)
            level.SetUnlockPlayed(index, played);
        else
            Add(new LocationSave(serial, group, opened: true, unlockPlayed: played));
    }

    public bool IsLevelCompleteAnimationPlayed(LocationGroupType group, int serial) => Find(group, serial, out _)?.CompletePlayed == true;

    public void SetLevelCompleteAnimationPlayed(LocationGroupType group, int serial, bool played)
    {
        if (Find(group, serial, out var index) is { } level)
            level.SetCompletePlayed(index, played);
        else
            Add(new LocationSave(serial, group, opened: true, completePlayed: played));
    }

    /// <summary>
    /// 0 means that there is no record, since a new record starts at wave 1.
    /// </summary>
    public int GetStoryWavesOnLevel(LocationGroupType group, int serial) => Find(group, serial, out _)?.StoryWave ?? 0;

    /// <summary>
    /// The index is filled by the search before the setter's arguments are read; without a record
    /// nothing is called.
    /// </summary>
    public void SetStoryWavesOnLevels(LocationGroupType group, int serial, int wave) =>
        Find(group, serial, out var index)?.SetStoryWave(index, wave);

    public int GetHardWavesOnLevels(LocationGroupType group, int serial) => Find(group, serial, out _)?.HardWave ?? 0;

    public void SetHardWavesOnLevels(LocationGroupType group, int serial, int wave) =>
        Find(group, serial, out var index)?.SetHardWave(index, wave);

    /// <summary>
    /// The waves come in list order, the same order in which the array setters hand them out, so an
    /// array read here can be written back unchanged.
    /// </summary>
    public int[] GetStoryWavesOnLevels(LocationGroupType group) => Levels(group).Select(level => level.StoryWave).ToArray();

    public int[] GetFreeWavesOnLevels(LocationGroupType group) => Levels(group).Select(level => level.FreeWave).ToArray();

    /// <summary>One wave for each level of the group in turn; levels past the end start anew.</summary>
    public void SetStoryWavesOnLevels(LocationGroupType group, int[] waves) =>
        SetWaves(group, waves, static (level, index, wave) => level.SetStoryWave(index, wave));

    /// <summary>One wave for each level of the group in turn; levels past the end start anew.</summary>
    public void SetFreeWavesOnLevels(LocationGroupType group, int[] waves) =>
        SetWaves(group, waves, static (level, index, wave) => level.SetFreeWave(index, wave));

    /// <summary>
    /// True as soon as the group has a record, whatever its waves are.
    /// </summary>
    public bool HasWavesOnLevelsArray(LocationGroupType group) => Levels(group).Any();

    /// <summary>The open levels' serial numbers without the base, which has 0.</summary>
    public int[] GetLevelsOpened(LocationGroupType group) =>
        Levels(group).Where(level => level.Opened && level.SerialNumber != 0).Select(level => level.SerialNumber).ToArray();

    /// <summary>
    /// Filters only while it is being read, so callers turn the result into an array or ask at
    /// once.
    /// </summary>
    private IEnumerable<LocationSave> Levels(LocationGroupType group) => data.Where(level => level.LocationGroupType == group);

    /// <summary>
    /// Two counters run side by side: i is the place in the list, which the upload needs, and place
    /// counts the levels of this group. With the group's levels at 0 and 2 and the single wave 4,
    /// the level at 0 gets 4 and the one at 2 gets 1. Surplus waves are ignored.
    /// </summary>
    private void SetWaves(LocationGroupType group, int[] waves, Action<LocationSave, int, int> set)
    {
        var place = 0;
        for (var i = 0; i < data.Count; i++)
            if (data[i].LocationGroupType == group)
            {
                set(data[i], i, place < waves.Length ? waves[place] : 1);
                place++;
            }
    }

    private LocationSave? Find(LocationGroupType group, int serial, out int index)
    {
        // Serial numbers may repeat between groups, so both parts of the key have to match.
        for (index = 0; index < data.Count; index++)
            if (data[index].SerialNumber == serial && data[index].LocationGroupType == group)
                return data[index];
        return null;
    }
}
