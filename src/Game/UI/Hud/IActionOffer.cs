namespace Korvath;

/// <summary>A window that leaves the player his controls and has something for the action key.</summary>
public interface IActionOffer
{
    /// <summary>None if there is nothing to do.</summary>
    Button? Action { get; }
}
