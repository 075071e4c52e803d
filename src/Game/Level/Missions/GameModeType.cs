namespace Korvath;

/// <summary>How a level is played; the numbers are stored.</summary>
public enum GameModeType
{
    FreeMode = 0,
    StoryMode = 1,
    Roguelike = 2,
}
