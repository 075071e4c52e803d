using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: bodies dissolve by <see cref="DissolveDeath"/>. Dissolves what comes into its volume.</summary>
public class DissolveOnCollision : Component
{
    private const float Gone = -0.1f;
    private const float EdgeThickness = -0.05f;

    public Shader dissolveShader;
    public Texture dissolvePattern;
    public Vector4 dissolveEmissionColor = Vector4.One;
    public float dissolveSpeed = 0.1f;
    public bool checkForTag;
    public string objectTag = "";

    private Transform? collidedObject;
    private Material? _material;
    private float sliceAmount;

    protected override void OnEntered(Collider other)
    {
        if (collidedObject.Exists() || checkForTag && other.GameObject.Tag != objectTag)
            return;
        collidedObject = other.Transform;
        Prepare(other.GameObject);
        if (!checkForTag)
            return;
        other.GameObject.Tag = "";
        if (GetComponent<Renderer>() is { } own)
            own.Enabled = false;
        if (GetComponent<Collider>() is { } volume)
            volume.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (_material is null)
            return;
        sliceAmount -= Time.Delta * dissolveSpeed;
        var power = DissolveOnSceneLoad.PowerAt(sliceAmount);
        _material.SetNumber("_DissolvePower", power);
        if (power >= Gone)
            return;
        if (collidedObject.OrNone()?.GetComponent<Collider>() is { } gone)
            gone.Enabled = false;
        Destroy(GameObject);
    }

    private void Prepare(GameObject other)
    {
        if (other.GetComponent<Renderer>()?.Material is not { } material)
            return;
        material.Shader = dissolveShader;
        material.SetColour("_DissolveEmissionColor", dissolveEmissionColor);
        material.SetNumber("_DissolveEmissionThickness", EdgeThickness);
        material.SetTexture("_DissolveTex", dissolvePattern);
        _material = material;
    }
}
