using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: who hurries has a skill for it. Settings of a unit that hurries; whoever reads them does so by themselves.</summary>
public class ZombieAccelerator : Component
{
    public float boost;
    public bool checkToVisible = true;
    [Optional] public Renderer? render;
}
