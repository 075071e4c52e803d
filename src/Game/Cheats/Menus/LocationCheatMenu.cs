namespace Korvath;

/// <summary>Opens levels and moves their stories on.</summary>
public class LocationCheatMenu : LevelListCheatMenu;
