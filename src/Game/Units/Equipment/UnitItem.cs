namespace Korvath;

/// <summary>Spare: nothing asks for the mark. Marks an object as a unit's item.</summary>
public class UnitItem : Component;
