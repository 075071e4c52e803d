namespace Korvath;

/// <summary>Leads through the weapon shop on the way of a run.</summary>
public abstract partial class RoguelikeTutorial_MinibaseWeaponShop : AbstractTutorial;
