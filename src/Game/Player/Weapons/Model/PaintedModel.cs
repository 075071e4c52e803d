using Engine.Rendering;

namespace Korvath;

/// <summary>Shows the model below it in one of its looks.</summary>
public class PaintedModel : Component
{
    public Material look;

    public static void Paint(GameObject model, Material look)
    {
        foreach (var mesh in model.GetComponentsBelow<ModelRenderer>(withHidden: true))
            if (mesh.SharedMaterial?.Texture is { } colours)
                mesh.SetMaterial(0, new Material(look) { Texture = colours });
    }

    protected override void OnCreated() => Paint(GameObject, look);
}
