namespace Korvath;

/// <summary>Something that is switched with its unit without being hidden, such as the emission of particles.</summary>
public abstract class AbstractStateController : Component
{
    public abstract void EnableState();

    public abstract void DisableState();
}
