namespace Korvath;

/// <summary>One of several cards that have the same buttons. Their keys press those of the one that is chosen.</summary>
public interface IChosenCard
{
    bool IsSelected { get; }
}
