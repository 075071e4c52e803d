namespace Korvath;

public enum LocationMusicType
{
    AmbientTheme = 0,
    BattleTheme = 1,
    BossTheme = 2,
}
