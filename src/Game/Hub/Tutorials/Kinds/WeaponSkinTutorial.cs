namespace Korvath;

/// <summary>Has the player put on his first skin.</summary>
public abstract partial class WeaponSkinTutorial : AbstractTutorial;
