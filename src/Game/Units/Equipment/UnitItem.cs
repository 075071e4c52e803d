namespace Korvath;

/// <summary>Marks an object as a unit's item.</summary>
public class UnitItem : Component;
