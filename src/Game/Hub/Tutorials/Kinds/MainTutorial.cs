namespace Korvath;

/// <summary>Leads a new player through the base and his first levels.</summary>
public abstract partial class MainTutorial : AbstractTutorial;
