namespace Korvath;

/// <summary>Teaches what a portal does after a death.</summary>
public abstract partial class PortalTutorial : AbstractTutorial;
