namespace Korvath;

/// <summary>Covers a card that the player can't have yet, and says why.</summary>
public partial class ItemLockView : Component;
