namespace Korvath;

/// <summary>Leads through the weapon shop on the way of a run.</summary>
public partial class RoguelikeTutorial_MinibaseWeaponShop : AbstractTutorial;
