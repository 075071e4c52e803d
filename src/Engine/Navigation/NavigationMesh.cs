using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Makes the standing colliders on and below its object walkable while it is shown. It is built in the background when the scene starts.</summary>
public sealed class NavigationMesh : Component
{
    internal static readonly LayerMask Walked = LayerMask.Of(0, 1);

    internal List<ConvexSolid> Solids { get; } = [];

    protected internal override void OnEnabled() => NavigationSystem.Current.MeshChanges++;

    protected internal override void OnDisabled() => NavigationSystem.Current.MeshChanges++;

    protected internal override void OnStarted()
    {
        var standing = new List<Collider>();
        Physics.Physics.FindStanding(Transform, Walked, standing);
        foreach (var collider in standing)
            Solids.Add(collider.ToSolid());
        if (Solids.Count == 0)
            Log.Warning("A navigation mesh has no standing colliders to cover.", this);
        NavigationSystem.Current.Add(this);
    }

    protected internal override void OnDestroyed() => NavigationSystem.Current.Remove(this);
}
