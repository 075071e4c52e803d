namespace Korvath;

/// <summary>A place of the hub that does something while the player stands in it.</summary>
public abstract partial class AbstractZoneTrigger : Component
{
    /// <summary>A tutorial that the player called himself, at a question mark, runs now.</summary>
    public static bool isFreeTutorialNow;
}
