using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What was seen before lingers in the picture.</summary>
public sealed class MotionBlurEffect : ScreenEffect
{
    [Authored] private float strength;

    private readonly Material _pass = new(Shader.Find("motion_blur")!);
    private double _drawnAt;

    /// <summary>The share that is left of a picture after a sixtieth of a second.</summary>
    public float Strength
    {
        get => strength;
        set => strength = float.IsFinite(value) ? Math.Clamp(value, 0, 0.99f) : strength;
    }

    internal override bool IsSeen => strength > 0;

    internal override bool Remembers => true;

    internal override Material Pass
    {
        get
        {
            _pass.SetNumber("_Strength", MathF.Pow(strength, (float)(Time.RealNow - _drawnAt) * 60)); // not every frame is drawn
            _drawnAt = Time.RealNow;
            return _pass;
        }
    }

    internal override Material SuddenPass
    {
        get
        {
            _pass.SetNumber("_Strength", 1);
            return _pass;
        }
    }
}
