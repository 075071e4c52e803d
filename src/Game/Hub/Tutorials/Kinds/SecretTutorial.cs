namespace Korvath;

/// <summary>Shows the player his first secret room.</summary>
public partial class SecretTutorial : AbstractTutorial;
