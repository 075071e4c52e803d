using Engine.Navigation;
using Engine.Physics;

namespace Engine.Rendering;

/// <summary>Something without a picture of its own that <c>--show</c> draws over the world: colliders, paths.</summary>
internal abstract class Overlay(string name)
{
    /// <summary>All that can be shown, by name.</summary>
    public static readonly IReadOnlyList<Overlay> All =
    [
        new ColliderOverlay("colliders", isVolume: false),
        new ColliderOverlay("volumes", isVolume: true),
        new MeshOverlay(),
        new PathOverlay(),
    ];

    public string Name => name;

    /// <summary>Draws everything anew for one picture.</summary>
    public abstract void Draw(Sketch sketch);
}
