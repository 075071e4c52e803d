using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Grain and scratches, as radiation leaves them on film.</summary>
public sealed class NoiseEffect : ScreenEffect
{
    [Authored] private float strength = 0.5f;

    private readonly Material _pass = new(Shader.Find("noise")!);

    /// <summary>0 is none, 1 leaves little of the picture.</summary>
    public float Strength
    {
        get => strength;
        set => strength = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : strength;
    }

    internal override bool IsSeen => strength > 0;

    internal override Material Pass
    {
        get
        {
            _pass.SetNumber("_Strength", strength);
            _pass.SetNumber("_Moment", (float)(Time.Now * 24 % 1000));
            return _pass;
        }
    }
}
