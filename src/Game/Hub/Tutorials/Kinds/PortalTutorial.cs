namespace Korvath;

/// <summary>Teaches what a portal does after a death.</summary>
public partial class PortalTutorial : AbstractTutorial;
