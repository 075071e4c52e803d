using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A filter and a lens before the eye. Colours are reckoned with the world's own, where the distance of things is known, and cost next to nothing;
/// only what bends, splits, blurs or spots the picture needs a pass over it.</summary>
public sealed class CameraFilter : ScreenEffect
{
    private readonly Material _pass = new(Shader.Find("lens")!);
    private float _noise;

    /// <summary>What it does now; an empty one changes nothing.</summary>
    public Values Current { get; set; }

    /// <summary>Grain and scratches, as radiation leaves them on film: 0 is none, 1 leaves little of the picture.</summary>
    public float Noise
    {
        get => _noise;
        set => _noise = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : _noise;
    }

    /// <summary>Where the lens of now shows what stands at a point of the plain picture; both run from 0 to 1.</summary>
    public static Vector2 SeenAt(Vector2 point)
    {
        var aside = point - new Vector2(0.5f);
        var (plain, curvature) = (aside.Length(), Present.Curvature);
        if (plain == 0 || curvature <= 0)
            return point;
        var bent = plain * (1 + curvature); // from outside: each step back through the bend of lens.glsl comes nearer
        for (var step = 0; step < 12; step++)
            bent -= (bent * (1 + 2 * curvature * bent * bent) - plain * (1 + curvature)) / (1 + 6 * curvature * bent * bent);
        return new Vector2(0.5f) + aside * (bent / plain);
    }

    internal override bool IsSeen => _noise > 0 || Current.BendsPicture;

    internal override Material Pass
    {
        get
        {
            _pass.SetNumber("_Curvature", Current.Curvature);
            _pass.SetNumber("_Split", Current.ColourSplit);
            _pass.SetNumber("_Blur", Current.Blur);
            _pass.SetNumber("_Bloom", Current.Bloom);
            _pass.SetNumber("_Dirt", Current.Dirt);
            _pass.SetNumber("_Grain", Math.Max(Current.Grain, _noise));
            _pass.SetNumber("_GrainSize", Math.Max(0.1f, Current.GrainSize));
            _pass.SetNumber("_Moment", 1 + (float)(Time.Now * 24 % 1000)); // never 0: that would ask for a program of its own
            return _pass;
        }
    }

    /// <summary>The grain of radiation, which begins at one step.</summary>
    internal override Material SuddenPass
    {
        get
        {
            var pass = Pass;
            pass.SetNumber("_Grain", 1);
            return pass;
        }
    }

    /// <summary>The values of the scene's first filter.</summary>
    internal static Values Present
    {
        get
        {
            var all = GameObject.FindAll<CameraFilter>();
            return all.Count > 0 && all[0] is CameraFilter { Enabled: true } filter ? filter.Current : default;
        }
    }

    /// <summary>What a filter does. Of colours the fourth number is how much of them comes in.</summary>
    public readonly record struct Values
    {
        public Vector4 CloseTint { get; init; }
        public Vector4 FarTint { get; init; }

        /// <summary>Covers what is far, but for what shines by itself.</summary>
        public Vector4 Fog { get; init; }

        /// <summary>The share of its colour that dark things lose; far ones lose the other.</summary>
        public float GreyDarks { get; init; }
        public float GreyFar { get; init; }
        public float Contrast { get; init; }
        public float Vignette { get; init; }

        /// <summary>Bends the picture around its middle.</summary>
        public float Curvature { get; init; }

        /// <summary>How far red and blue come apart at the edges, as a share of the picture.</summary>
        public float ColourSplit { get; init; }

        /// <summary>Grows towards the edges.</summary>
        public float Blur { get; init; }
        public float Bloom { get; init; }
        public float Dirt { get; init; }
        public float Grain { get; init; }
        public float GrainSize { get; init; }

        internal bool BendsPicture => Curvature != 0 || ColourSplit != 0 || Blur > 0 || Bloom > 0 || Dirt > 0 || Grain > 0;

        internal bool ChangesColours => CloseTint.W > 0 || FarTint.W > 0 || Fog.W > 0 || GreyDarks > 0 || GreyFar > 0 || Contrast > 0;

        /// <summary>What both near and far, dark and light things keep.</summary>
        internal float Saturation => 1 - Math.Min(GreyDarks, GreyFar);
    }
}
