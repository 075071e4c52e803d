namespace Korvath;

/// <summary>The groups of levels; the numbers are stored.</summary>
public enum LocationGroupType
{
    Base = -1,
    Classic = 0,
    Hardcore = 1,
    TimeShifting = 2,
    Roguelike = 3,
}
