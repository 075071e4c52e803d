namespace Korvath;

/// <summary>A doorway that can be boarded up.</summary>
public partial class PlankPlace : Component
{
    /// <summary>At least one plank is nailed on.</summary>
    [RunTime] public bool hasPlank;
}
