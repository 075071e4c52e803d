using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: bodies dissolve by <see cref="DissolveDeath"/>. Dissolves from its first moment on.</summary>
public class DissolveOnSceneLoad : Component
{
    private const float Gone = -0.5f;

    public float dissolveSpeed = 0.1f;

    private float sliceAmount;
    private bool dissolve;

    /// <summary>What the shader reads after a share of the way, which counts downwards.</summary>
    public static float PowerAt(float slice) => slice * 0.7833269f + 0.65f;

    protected override void OnStarted() => dissolve = true;

    protected override void OnUpdate()
    {
        if (!dissolve || GetComponent<Renderer>()?.Material is not { } material)
            return;
        sliceAmount -= Time.Delta * dissolveSpeed;
        var power = PowerAt(sliceAmount);
        material.SetNumber("_DissolvePower", power);
        dissolve = power >= Gone;
    }
}
