namespace Korvath;

/// <summary>Has the player claim the first reward of the pass.</summary>
public abstract partial class BattlePassTutorial : AbstractTutorial;
