namespace Korvath;

/// <summary>Takes an object away while certain tutorials run.</summary>
public partial class TutorialObjectDisabler : Component
{
    /// <summary>None while no tutorial has a say.</summary>
    public bool? currentState { get; set; }
}
