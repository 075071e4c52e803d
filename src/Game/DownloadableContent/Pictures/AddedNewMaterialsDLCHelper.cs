using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: delivered content brings its own materials. Keeps materials at hand that only delivered content uses.</summary>
public class AddedNewMaterialsDLCHelper : Component
{
    public List<Material> newAddedMaterials = [];
}
