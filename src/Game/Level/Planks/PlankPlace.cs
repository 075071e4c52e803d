namespace Korvath;

/// <summary>A doorway that can be boarded up.</summary>
public partial class PlankPlace : Component
{
    public bool hasPlank { get; private set; }
}
