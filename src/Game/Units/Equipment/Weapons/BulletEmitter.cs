namespace UniUnit;

/// <summary>Marks the firing point of a weapon's model.</summary>
public class BulletEmitter : Component;
