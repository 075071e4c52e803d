using Engine.Rendering;

namespace Korvath;

/// <summary>Moves one number of a material, also while the game stands still.</summary>
public class FadeShaderFX : AbstractObjectFX
{
    public GameObject objectRoot;
    public int materialIndex;
    public string shaderPropertyName = "";
    public float fromValue;
    public float toValue;
    public float animationTime;

    public override void ShowFX()
    {
        foreach (var renderer in objectRoot.GetComponentsBelow<Renderer>())
        {
            Tween.CancelAll(renderer.GameObject);
            if (materialIndex >= renderer.SharedMaterials.Count)
                continue;
            var material = renderer.Materials[materialIndex];
            Tween.Value(renderer.GameObject, fromValue, toValue, animationTime, value => material.SetNumber(shaderPropertyName, value)).InRealTime();
        }
    }
}
