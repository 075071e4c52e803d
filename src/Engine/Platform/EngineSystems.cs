using Engine.Animation;
using Engine.Audio;
using Engine.Input;
using Engine.Interface;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Engine.Storage;

namespace Engine.Platform;

/// <summary>The parts of the engine, in the order in which they take their turn.</summary>
internal static class EngineSystems
{
    public static IEnumerable<HostSystem> Create(HostOptions options)
    {
        yield return new PreferenceFile(options.DataFolder);
        Screen.Resize(options.Width, options.Height);
        var window = options.IsHeadless ? null : new Window(options);
        if (window is not null)
            yield return window;
        yield return new InputSystem(window);
        yield return new PhysicsSystem();
        yield return new NavigationSystem();
        yield return new AnimationSystem();
        yield return new ParticleStepper();
        yield return new TweenSystem();
        yield return new AudioSystem(options, Host.Current.Content);
        if (window is not null)
            yield return new PictureSystem(window, Host.Current.Scenes);
        yield return new InterfaceSystem(window);
    }
}
