using Engine.Rendering;

namespace Korvath;

/// <summary>Settings of a unit that hurries; whoever reads them does so by themselves.</summary>
public class ZombieAccelerator : Component
{
    public float boost;
    public bool checkToVisible = true;
    [Optional] public Renderer? render;
}
