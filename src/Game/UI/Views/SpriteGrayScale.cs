using Engine.Rendering;

namespace Korvath;

/// <summary>Shows the image beside it without its colours while this component is on.</summary>
public class SpriteGrayScale : Component
{
    [OnSameElement] public Image canvasImage;
    public string shader = "grey";

    private Material? tempMaterial;

    protected override void OnEnabled()
    {
        if (Shader.Find(shader) is not { } found)
            return;
        tempMaterial = new Material(found);
        tempMaterial.SetNumber("_Alpha", 0);
        tempMaterial.SetNumber("_EffectAmount", 1);
        canvasImage.Material = tempMaterial;
    }

    protected override void OnDisabled() => canvasImage.Material = null;
}
