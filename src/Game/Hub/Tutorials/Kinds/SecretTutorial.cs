namespace Korvath;

/// <summary>Shows the player his first secret room.</summary>
public abstract partial class SecretTutorial : AbstractTutorial;
