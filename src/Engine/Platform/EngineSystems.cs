using Engine.Animation;
using Engine.Audio;

namespace Engine.Platform;

/// <summary>The parts of the engine, in the order in which they take their turn.</summary>
internal static class EngineSystems
{
    public static IEnumerable<HostSystem> Create(HostOptions options)
    {
        if (!options.IsHeadless)
            yield return new Window(options);
        yield return new TweenSystem();
        yield return new AudioSystem(options);
    }
}
