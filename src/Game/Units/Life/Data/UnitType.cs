namespace Korvath;

/// <summary>The kinds of enemies, by which waves, spawn points and loot choose; the numbers are stored. Whom others bring forth names a <see cref="UniUnit.UnitType"/>.</summary>
public enum UnitType
{
    ZombieSlow = 0,
    ZombieFast = 1,
    ZombieBoss = 2,
}
