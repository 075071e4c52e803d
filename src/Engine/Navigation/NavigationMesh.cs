using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Makes the standing colliders on and below its object walkable while it is shown.</summary>
public sealed class NavigationMesh : Component;
