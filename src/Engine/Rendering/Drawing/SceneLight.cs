namespace Engine.Rendering;

/// <summary>Puts look, sun and a camera's profile into the form that shaders read.</summary>
internal static class SceneLight
{
    public static void Write(ref SceneBlock scene, Look look, Light? sun)
    {
        var towardsSun = sun is null ? Vector3.UnitY : -sun.Transform.Forward;
        scene.SunDirection = new Vector4(towardsSun, 0);
        scene.SunColour = sun is null ? Vector4.Zero : Tone.ToLight(sun.Colour) * sun.Strength;
        WriteAmbient(ref scene, look);

        scene.FogColour = look.FogColour;
        scene.FogGlow = sun is null ? look.FogColour with { W = 0 } : sun.Colour with { W = look.Glow };
        scene.Fog = look switch
        {
            { HasFog: false } => Vector4.UnitZ,
            { FogMode: FogMode.Linear } => new Vector4(new Vector2(1, -look.FogStart) / Math.Max(0.01f, look.FogEnd - look.FogStart), 1, 0),
            _ => new Vector4(look.FogDensity, 0, (float)look.FogMode, 0),
        };
    }

    /// <summary>Tint, contrast and saturation are one matrix, so they cost nothing for each pixel.</summary>
    public static void Grade(ref SceneBlock scene, ScreenProfile? profile) => Grade(ref scene, profile, new CameraFilter.Values());

    /// <summary>As above through a filter before the camera.</summary>
    public static void Grade(ref SceneBlock scene, ScreenProfile? profile, in CameraFilter.Values filter)
    {
        scene.Vignette = new Vector4(MathF.Sqrt((profile?.vignette ?? 0) + filter.Vignette) / 2, 0, 0, 0);
        (scene.CloseTint, scene.FarTint, scene.FilterFog) = (filter.CloseTint, filter.FarTint, filter.Fog);
        scene.FilterGrey = new Vector4(filter.GreyFar, filter.GreyDarks, filter.ChangesColours ? 1 : 0, 0);
        scene.Grading = Matrix4x4.Identity;
        if (profile is null && !filter.ChangesColours)
            return;
        var colour = (profile?.saturation ?? 1) * filter.Saturation;
        var grey = (1 - colour) * Tone.Brightness;
        var saturation = new Matrix4x4(
            grey.X + colour, grey.X, grey.X, 0,
            grey.Y, grey.Y + colour, grey.Y, 0,
            grey.Z, grey.Z, grey.Z + colour, 0, 0, 0, 0, 1);
        var steepness = (profile?.contrast ?? 1) * (1 + filter.Contrast);
        var contrast = Matrix4x4.CreateScale(steepness) * Matrix4x4.CreateTranslation(new Vector3((1 - steepness) / 2));
        var tint = Vector4.Lerp(profile?.tint ?? Vector4.One, Vector4.One, 1 - filter.Saturation);
        scene.Grading = saturation * contrast * Matrix4x4.CreateScale(tint.X, tint.Y, tint.Z);
    }

    /// <summary>What falls on dust in the air: light from all sides, and half of the sun's.</summary>
    public static Vector4 OnDust(in SceneBlock scene) => (scene.AmbientUp + scene.AmbientSide) / 2 + scene.SunColour / 2;

    /// <summary>What something white looks like in this light.</summary>
    public static Vector4 Seen(Vector4 light)
    {
        light = light * (Vector4.One + light * 0.12f) / (Vector4.One + light * 0.45f); // as in world.vert
        return Vector4.SquareRoot(light) with { W = 1 };
    }

    private static void WriteAmbient(ref SceneBlock scene, Look look)
    {
        var (up, side, down) = look.Ambient switch
        {
            AmbientSource.Gradient => (look.AmbientSky, look.AmbientEquator, look.AmbientGround),
            AmbientSource.Colour => (look.AmbientSky, look.AmbientSky, look.AmbientSky),
            _ => (
                look.Sky.GetColour("_Top") * look.AmbientIntensity,
                look.Sky.GetColour("_Horizon") * look.AmbientIntensity,
                look.Sky.GetColour("_Ground") * look.AmbientIntensity),
        };
        (scene.AmbientUp, scene.AmbientSide, scene.AmbientDown) = (Tone.ToLight(up), Tone.ToLight(side), Tone.ToLight(down));
    }
}
