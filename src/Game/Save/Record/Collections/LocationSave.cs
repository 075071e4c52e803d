/*
 * Holds one level's state: whether it is open, which map animations have played and the wave
 * reached in each of three modes. Serial number and group together identify the level and have no
 * setters. Each other value has a setter that does nothing when the value is unchanged and
 * otherwise uploads the whole record under the place it is given.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>How far the player is in one level.</summary>
[Record]
public class LocationSave : CollectionRecord
{
    private int serialNumber;
    private LocationGroupType locationGroupType;
    private bool opened;
    private bool unlockPlayed;
    private bool completePlayed;
    /// <summary>
    /// Waves count from 1, and no constructor takes them, so a new record starts at the first wave
    /// in each mode.
    /// </summary>
    private int storyWave = 1;
    private int freeWave = 1;
    private int hardWave = 1;

    public LocationSave() { }

    /// <summary>
    /// The two animation flags are optional, so that Locations can create a record with just the
    /// one that it is about to set.
    /// </summary>
    public LocationSave(int serialNumber, LocationGroupType locationGroupType, bool opened, bool unlockPlayed = false, bool completePlayed = false)
    {
        this.serialNumber = serialNumber;
        this.locationGroupType = locationGroupType;
        this.opened = opened;
        this.unlockPlayed = unlockPlayed;
        this.completePlayed = completePlayed;
    }

    public override string PATH => "locations/data/";

    public int SerialNumber => serialNumber;
    public LocationGroupType LocationGroupType => locationGroupType;
    public bool Opened => opened;

    /// <summary>The map has shown how the level opens.</summary>
    public bool UnlockPlayed => unlockPlayed;

    /// <summary>The map has shown that the level is done.</summary>
    public bool CompletePlayed => completePlayed;

    public int StoryWave => storyWave;
    public int FreeWave => freeWave;
    public int HardWave => hardWave;

    /// <summary>
    /// The index is the record's place in the whole list, not the serial number or the place within
    /// the group.
    /// </summary>
    public void SetOpened(int index, bool value) => Set(ref opened, value, index);

    public void SetUnlockPlayed(int index, bool value) => Set(ref unlockPlayed, value, index);

    public void SetCompletePlayed(int index, bool value) => Set(ref completePlayed, value, index);

    public void SetStoryWave(int index, int value) => Set(ref storyWave, value, index);

    public void SetFreeWave(int index, int value) => Set(ref freeWave, value, index);

    public void SetHardWave(int index, int value) => Set(ref hardWave, value, index);
}
