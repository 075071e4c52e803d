using Jitter2.Collision;
using Jitter2.DataStructures;

namespace Engine.Physics;

/// <summary>Gathers the shapes that a tree finds.</summary>
internal readonly struct ShapeSink(List<ColliderShape> found) : ISink<IDynamicTreeProxy>
{
    public void Add(in IDynamicTreeProxy item) => found.Add((ColliderShape)item);
}
